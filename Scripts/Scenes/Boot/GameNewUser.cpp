/*
 * Runs the first screen of a device without an account, from the start button to a saved guest
 * account. askForNewGame opens a question; agreeing leads to startGame, which waits for
 * createGuestAccount, closes the dialog and then tells the subscriber that login can begin. If no
 * account could be saved, the dialog stays open and nothing is sent. The other buttons only open
 * information pages.
 */
#include "Scripts/Scenes/Boot/GameNewUser.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Account/SpApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/WebView/InformationPopup.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/LinkageApi.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(GameNewUser, m_gameStartButton, m_dataTransferButton, m_contactButton, m_startBgm, m_copyrightText)

void GameNewUser::Initialize()
{
    MorvekSoundManager::PlayBgm(m_startBgm);
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    answer(m_gameStartButton, &GameNewUser::askForNewGame);
    // In this language a castle can't be brought over from here, so the button is hidden and the
    // start button moves to anchor position 0 in its place.
    if (MorvekLocalizeUtils::IsTaiwaneseLanguage()) {
        m_dataTransferButton->GetGameObject().SetActive(false);
        RectTransformExtensions::SetAnchorPosX(m_gameStartButton->GetRectTransform(), 0);
    } else {
        answer(m_dataTransferButton, [this] { openInformation(InformationPage::Linkage); });
    }
    answer(m_contactButton, [this] { openInformation(InformationPage::ContactUs); });
    m_copyrightText->SetText(PlayerData::Current().Copyright);
}

void GameNewUser::openInformation(InformationPage inPage)
{
    // Whoever has no castle yet can't return to one.
    const auto arguments = Make<InformationPopupArguments>(inPage, false, LinkageReturn::Title, true);
    // Only the page asked for gets a tab, so the player can't switch to the others from here.
    arguments->SetVisibleTabs({inPage});
    WebViewPopupManager::ShowInformationPopup(arguments, DestroyToken()).Forget();
}

Task<> GameNewUser::askForNewGame(CancellationToken inToken)
{
    namespace Terms = LocalLocalizationKeys::SCENE::BOOT;
    CommonPopupData data(Terms::NEW_GAME_POPUP_TITLE, Terms::NEW_GAME_POPUP_MESSAGE_1, CommonPopupType::YesNo);
    // The dialog must not close by itself on an answer: startGame keeps it open until the account
    // exists, and the cancel handler below closes it itself.
    data.AppendWarningText(Terms::NEW_GAME_POPUP_MESSAGE_2).DisableAutoClose(true);
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(data, inToken);
    answer(dialog->OnConfirmedObservable(), [this, dialog, inToken] { startGame(dialog, inToken).Forget(); });
    answer(dialog->OnCanceledObservable(), [dialog, inToken] { dialog->Close(inToken).Forget(); });
}

Task<> GameNewUser::startGame(Shared<CommonPopupController> inDialog, CancellationToken inToken)
{
    // The dialog is still open at this point, so the player can confirm again without going back
    // to the start button.
    if (!co_await createGuestAccount(inToken))
        co_return; // the player was told why, and may try again
    co_await inDialog->Close(inToken);
    // Sent only after the dialog has closed. Completing the stream right after means that login
    // can't be set off twice through it.
    m_onGameStartSubject.Send(inToken);
    m_onGameStartSubject.Complete();
}

Task<bool> GameNewUser::createGuestAccount(CancellationToken inToken)
{
    const InputLock lock;
    // An id and password saved earlier are used again, so a repeated attempt doesn't ask the
    // server for a second guest account. If either is missing, both are replaced.
    if (!GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_PASS)
        || !GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_SPID)) {
        const SpGuestApi guest = co_await SpApiRepository::Guest(RequestManager::Instance()->WwwUrl,
                                                                 DeviceData::GetCurrentDevice(), inToken);
        // Checked before saving, because a saved id and password make this method skip the request
        // next time and count as part of an account in BootScene. An id of 0 or below, or an empty
        // password, is refused.
        if (guest.sp_id <= 0 || guest.passwd.empty())
            co_await ExceptionSender::ThrowAsync(ServerException("The guest account has no id or no password"),
                                                 inToken);
        // A failed save ends here without the fade, so the screen stays visible for another try.
        if (!GameDataManager::SaveUserData(std::to_string(guest.sp_id), guest.passwd, false))
            co_return false;
    }
    // Reached with a new account as well as with one saved earlier; the fade starts before
    // startGame closes the dialog.
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::OutToLoading, MorvekSceneManager::FADE_SPEED_FAST);
    co_return true;
}

}
