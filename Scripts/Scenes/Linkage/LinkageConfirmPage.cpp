/*
 * Shows the castles concerned by a transfer and, once the player agrees, takes the coming one
 * over. onActivate keeps the id and password that came with the page change and fills the cards.
 * The button then runs a fixed order: ask the server, store the new user id and password, put them
 * into PlayerData, log in with them, and go on to the last page. A refusal or a failed save ends
 * it before PlayerData changes.
 */
#include "Scripts/Scenes/Linkage/LinkageConfirmPage.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Account/LinkageApiRepository.h"
#include "Scripts/Api/Repository/Account/LoginApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/UserData/CastleMemory.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Scenes/Linkage/LinkageInputPage.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Scripts/Widgets/Localized/LocalizeText.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(LinkageAccountInfoView, m_accountNameText, m_accountLevelText, m_infoTextNewText, m_infoTextOldText, m_titleText)
VIEW(LinkageConfirmPageView, m_titleText, m_infoText, m_leftAccountInfoView, m_rightAccountInfoView, m_arrowGO,
     m_consentCheckBox, m_decideButton)
VIEW(LinkageConfirmPage, m_view)

namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;

void LinkageAccountInfoView::SetAccountInfo(const std::string& inName, int inLevel, bool inIsNew)
{
    m_accountNameText->SetText(inName);
    m_accountLevelText->SetText(Format(Terms::DORVAN_LEVEL_FORMAT, inLevel));
    // The two labels exclude each other: a card is marked either new or old.
    m_infoTextNewText->GetGameObject().SetActive(inIsNew);
    m_infoTextOldText->GetGameObject().SetActive(!inIsNew);
}

void LinkageAccountInfoView::SetTitleText(const std::string& inText) { m_titleText->SetText(inText); }
void LinkageAccountInfoView::ToggleVisible(bool inIsVisible) { GetGameObject().SetActive(inIsVisible); }

void LinkageConfirmPageView::awake()
{
    // The button starts from the box's present state and then follows every change of it.
    m_decideButton->SetInteractable(m_consentCheckBox->IsOn());
    answer(m_consentCheckBox->Changed(), [this](bool isOn) { m_decideButton->SetInteractable(isOn); });
}

const Observable<Unit>& LinkageConfirmPageView::OnDecideObservable() const { return m_decideButton->Clicked(); }

void LinkageConfirmPageView::SetTexts(const TermKey& inTitle, const TermKey& inInfo)
{
    m_titleText->SetLocalizeKey(inTitle.Key(), true);
    m_infoText->SetText(inInfo);
}

void LinkageConfirmPageView::ToggleRightAccountVisible(bool inIsVisible)
{
    m_rightAccountInfoView->ToggleVisible(inIsVisible);
    m_arrowGO->SetActive(inIsVisible);
}

void LinkageConfirmPage::onInitialize(const LinkageArguments&, const LinkageIcons&)
{
    answer(m_view->OnDecideObservable(), &LinkageConfirmPage::onDecideButtonClicked);
}

Task<> LinkageConfirmPage::onActivate(Shared<ChangePageArgs> inArgs, CancellationToken)
{
    // A cast to a reference throws std::bad_cast on any other record, so a wrong one never gets as
    // far as the cards.
    const ConfirmArgs& args = dynamic_cast<ConfirmArgs&>(*inArgs);
    m_linkageId = args.LinkageId;
    m_linkagePassword = args.LinkagePassword;
    showAccounts(args.ApiResponse);
    return {};
}

void LinkageConfirmPage::showAccounts(const LinkageTakeOverConfirmApi& inReply)
{
    const bool isAlone = inReply.src_name.empty(); // this device has no castle yet
    // With src_name empty and dst_name "B", B goes to the left card and the right one is hidden.
    // With src_name "A", A stands left as old and B right as new.
    LinkageAccountInfoView& coming = isAlone ? m_view->LeftAccount() : m_view->RightAccount();
    coming.SetAccountInfo(inReply.dst_name, inReply.dst_level, true);
    coming.SetTitleText(m_linkageMode == LinkageMode::PcLinkage ? Terms::CONFIRM_ACCOUNT_PC_TITLE
                                                                : Terms::CONFIRM_ACCOUNT_DEVICE_TITLE);
    if (!isAlone) {
        m_view->LeftAccount().SetAccountInfo(inReply.src_name, inReply.src_level, false);
        m_view->LeftAccount().SetTitleText(Terms::CONFIRM_ACCOUNT_DEVICE_TITLE);
    }
    m_view->ToggleRightAccountVisible(!isAlone);
    showTexts(isAlone);
}

void LinkageConfirmPage::showTexts(bool inIsAlone)
{
    if (m_linkageMode == LinkageMode::PcLinkage)
        m_view->SetTexts(Terms::PAGE_TITLE_PC, inIsAlone ? Terms::PC_INFO : Terms::PC_INFO_2);
    else
        m_view->SetTexts(Terms::PAGE_TITLE_DEVICE, inIsAlone ? Terms::CHANGE_DEVICE_INFO : Terms::CHANGE_DEVICE_INFO_2);
}

Task<> LinkageConfirmPage::onDecideButtonClicked(CancellationToken inToken)
{
    // Held across every wait below until the coroutine ends, so that the player can't press the
    // button again meanwhile.
    const InputLock lock;
    PlayerData& player = PlayerData::Current();
    const LinkageTakeOverApi reply = co_await LinkageApiRepository::TakeOver(
        m_linkageId, m_linkagePassword, player.userId, player.passwd, DeviceData::GetCurrentDevice(),
        std::to_string(MorvekLocalizeUtils::GetLanguageId()), inToken);
    // An empty sp_id is the sign of a refusal; coop_result only says why.
    if (reply.sp_id.empty()) { // the code has expired by now, or another device was quicker
        const std::string reason = LinkageInputPage::ErrorOf(reply.coop_result);
        // ErrorOf has no words for Success, so a reply without sp_id that still claims success
        // ends in an exception.
        if (reason.empty())
            throw std::runtime_error(Format("A castle didn't come, with the result {}", int(reply.coop_result)));
        // The popup isn't awaited, so the input lock goes with this coroutine and doesn't last
        // until the popup is closed.
        CommonPopupManager::Instance()->Create("", reason, CommonPopupType::Single, inToken).Forget();
        co_return;
    }
    // Saved before PlayerData is touched: if this fails, the running game keeps the old user id
    // and password, and no login follows.
    if (!GameDataManager::SaveUserData(reply.sp_id, reply.passwd, true))
        co_return; // the storage has told the player
    CastleMemory::Forget();
    player.userId = reply.sp_id;
    player.passwd = reply.passwd;
    // logIn takes user id and password from PlayerData, so they have to be replaced by now. If it
    // throws, the last page isn't reached.
    co_await logIn(inToken);
    changePage(Make<ChangePageArgs>(LinkagePageType::AccountInfo, LinkagePageType::Complete, m_linkageMode));
}

// Only the first login moves the castle. Until then the old device has it, and by asking for another code would end the
// password that this one was given.
Task<> LinkageConfirmPage::logIn(CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const LoginIndexApi login =
        co_await LoginApiRepository::SpToWww(player.userId, player.passwd, DeviceData::GetCurrentDevice(),
                                             std::to_string(MorvekLocalizeUtils::GetLanguageId()), inToken);
    if (login.is_delete)
        throw std::runtime_error("The castle no longer knows the password that came with it");
}

}
