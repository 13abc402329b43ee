/*
 * Leads the player through giving up the account. Initialize() connects the buttons, and
 * StartProcess() fetches a token with the account's data and opens the first popup. From there the
 * buttons lead to the final question, to deleteUserApi() and then to either the completion notice,
 * which restarts the game, or the error popup. changePopup() makes sure that one of the four
 * popups shows at a time, and cancelling or confirming an error ends in close(), which tells the
 * subscribers.
 */
#include "Scripts/Common/UserData/DeleteUserDataManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(DeleteUserDataManager, m_confirmPopupGO, m_confirmCancelButton, m_deleteUserDataButton, m_uidText, m_userNameText,
     m_userLvText, m_appStoreText, m_googlePlayText, m_amazonText, m_amazonAppStoreGO, m_finalConfirmPopupGO,
     m_finalConfirmCancelButton, m_finalDeleteUserDataButton, m_finalAgreeToggle, m_completionNoticePopupGO,
     m_completeConfirmButton, m_errorPopupGO, m_errorMessageText, m_errorConfirmButton)

void DeleteUserDataManager::Initialize()
{
    GetGameObject().SetActive(false);
    m_amazonAppStoreGO->SetActive(!MorvekLocalizeUtils::IsEnglishLanguage());
    // An error closes the dialog too, so another attempt goes through StartProcess() and gets a
    // new token.
    for (const Ref<Button>& button : {m_confirmCancelButton, m_finalConfirmCancelButton, m_errorConfirmButton})
        answer(button, [this] { close(); });
    answer(m_deleteUserDataButton, [this] { changePopup(m_finalConfirmPopupGO); });
    answer(m_finalDeleteUserDataButton, [this] { deleteUserApi(DestroyToken()).Forget(); });
    answer(m_completeConfirmButton, [this] { gotoBootScene(DestroyToken()).Forget(); });
    // The final button follows the toggle in both directions: taking the agreement back disables
    // it again.
    answer(m_finalAgreeToggle->Changed(),
           [this](const bool& isAgreed) { m_finalDeleteUserDataButton->SetInteractable(isAgreed); });
}

Task<> DeleteUserDataManager::StartProcess()
{
    const InputLock lock; // or the question would follow the player to another screen
    const UserCheckDeleteApi reply = co_await UserApiRepository::CheckDelete(DestroyToken());
    // Kept for deleteUserApi(), which runs only after two more presses.
    m_token = reply.token;
    showAccount(reply);
    // The dialog can be opened again, and an agreement from last time must not count.
    m_finalAgreeToggle->SetOn(false);
    // Set directly, so that it doesn't depend on the toggle reporting a change when it was already
    // off.
    m_finalDeleteUserDataButton->SetInteractable(false);
    changePopup(m_confirmPopupGO);
    GetGameObject().SetAsLastSibling();
    // Comes last, so the dialog appears with its texts filled in and the first question chosen.
    GetGameObject().SetActive(true);
}

void DeleteUserDataManager::showAccount(const UserCheckDeleteApi& inReply)
{
    const UserCheckDeleteApi::RUser user = inReply.user.value_or();
    m_uidText->SetText(std::to_string(user.id));
    m_userLvText->SetText(std::to_string(user.level));
    m_userNameText->SetText(user.name);
    using DeviceType = UserCheckDeleteApi::DeviceType;
    for (const auto& [device, text] : {std::pair(DeviceType::IOS, m_appStoreText),
                                       {DeviceType::Android, m_googlePlayText},
                                       {DeviceType::Amazon, m_amazonText}}) {
        // A store that the reply doesn't list shows 0 instead of keeping an older amount.
        const auto found = Find(inReply.currency, device, &UserCheckDeleteApi::RCurrency::device);
        text->SetText(StringExtensions::ToComma(found ? found->point : 0));
    }
}

void DeleteUserDataManager::close()
{
    // Hidden before the signal, so a subscriber finds the dialog already gone.
    GetGameObject().SetActive(false);
    m_closeSubject.Send();
}

void DeleteUserDataManager::changePopup(const Ref<GameObject>& inPopup)
{
    for (const Ref<GameObject>& popup :
         {m_confirmPopupGO, m_finalConfirmPopupGO, m_completionNoticePopupGO, m_errorPopupGO})
        popup->SetActive(popup == inPopup);
}

void DeleteUserDataManager::showError(const std::string& inMessage)
{
    m_errorMessageText->SetText(inMessage);
    changePopup(m_errorPopupGO);
}

Task<> DeleteUserDataManager::deleteUserApi(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::LOADING;
    using Status = UserDeleteApi::ResultStatusType;
    // Lasts until the coroutine ends, and so covers the request as well as the clearing of the
    // cache.
    const InputLock lock;
    // No popup is shown during the request; the result decides which one comes next.
    m_finalConfirmPopupGO->SetActive(false);
    const UserDeleteApi reply = co_await UserApiRepository::Delete(m_token, inToken);
    if (reply.result_status == Status::Success) {
        // Local data goes only after the server has reported success, so a refusal leaves the
        // device as it was.
        DeleteAllUserData();
        // DeleteAllUserData() spares the downloaded bundles, so they are cleared here, before the
        // notice says that all is done.
        co_await AssetBundleManager::Instance()->CacheAllClear(inToken, {});
        changePopup(m_completionNoticePopupGO);
    } else {
        // Every status other than success and an expired token shares the second message.
        showError(reply.result_status == Status::TokenExpired ? Terms::POPUP_ERROR_MESSAGE_1
                                                              : Terms::POPUP_ERROR_MESSAGE_2);
    }
}

Task<> DeleteUserDataManager::gotoBootScene(CancellationToken inToken)
{
    MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    // The reboot waits for the fade, so the screen is covered when the scene is dropped.
    co_await manager.Fade(SceneFadeType::OutToLoading, inToken);
    manager.RebootToSplash();
}

}
