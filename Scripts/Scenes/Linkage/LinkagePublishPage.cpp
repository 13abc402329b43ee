/*
 * Shows a takeover code and copies it on request. Each activation clears the old code from the
 * screen, asks the server for a new one with the player's id and password, keeps it in two fields
 * and shows it with its time limit. The copy button works only while a code is shown, so
 * copyButtonClicked can rely on those fields.
 */
#include "Scripts/Scenes/Linkage/LinkagePublishPage.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Account/LinkageApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/Base/Utility/Clipboard.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/LinkageApi.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(LinkagePublishPageView, m_idText, m_passwordText, m_timeLimitText, m_copyButton)
VIEW(LinkagePublishPage, m_view)

void LinkagePublishPageView::HideCode()
{
    for (const Ref<MorvekText>& text : {m_idText, m_passwordText, m_timeLimitText})
        text->SetText("");
    m_copyButton->SetInteractable(false);
}

const Observable<Unit>& LinkagePublishPageView::OnCopyObservable() const { return m_copyButton->Clicked(); }

void LinkagePublishPageView::ShowCode(const std::string& inId, const std::string& inPassword,
                                      const std::string& inTimeLimit)
{
    m_idText->SetText(inId);
    m_passwordText->SetText(inPassword);
    m_timeLimitText->SetText(inTimeLimit);
    m_copyButton->SetInteractable(true);
}

void LinkagePublishPage::onInitialize(const LinkageArguments& inArguments, const LinkageIcons&)
{
    // With PublishOnly this page is the first one shown, so there is none to return to.
    CommonView().ToggleReturnButtonActive(!inArguments.PublishOnly);
    answer(m_view->OnCopyObservable(), &LinkagePublishPage::copyButtonClicked);
}

Task<> LinkagePublishPage::onActivate(Shared<ChangePageArgs>, CancellationToken inToken)
{
    m_view->HideCode(); // the server forgets it as soon as it makes another
    const PlayerData& player = PlayerData::Current();
    // If the request fails or is cancelled, nothing below runs: the texts stay empty and the copy
    // button stays off.
    const LinkageTakeOverCodeApi code = co_await LinkageApiRepository::TakeOverCode(
        player.userId, player.passwd, DeviceData::GetCurrentDevice(), inToken);
    // Kept past this call because the press on the copy button comes later.
    m_cooperationId = code.cooperation_id;
    m_cooperationPassword = code.cooperation_passwd;
    m_view->ShowCode(m_cooperationId, m_cooperationPassword, LocalizeCultureUtil::GetLimitTime(code.limit_at));
}

void LinkagePublishPage::copyButtonClicked()
{
    namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;
    Clipboard::Set(Format(Terms::COPY_CLIPBOARD_MESSAGE, m_cooperationId, m_cooperationPassword));
    CommonPopupManager::Instance()->Create("", Terms::PUBLISH_POPUP, CommonPopupType::Single, DestroyToken()).Forget();
}

}
