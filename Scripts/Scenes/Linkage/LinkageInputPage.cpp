/*
 * Takes an id and a password, asks the server whose castle they belong to, and leads to the
 * confirm page. A click checks the lengths first, then confirmApi asks the server; a refusal is
 * shown as warnings on the same page through ErrorOf and ShowError. The view keeps the button off
 * until both fields are filled, and the page switches it and the way back off during the request.
 */
#include "Scripts/Scenes/Linkage/LinkageInputPage.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Strings.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/InputField.h"
#include "Scripts/Api/Repository/Account/LinkageApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Linkage/LinkageConfirmPage.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(LinkageInputPageView, m_idInputField, m_passwordInputField, m_decideButton, m_returnButton, m_errorMessageArray)
VIEW(LinkageInputPage, m_view)

void LinkageInputPageView::awake()
{
    HideErrors();
    m_decideButton->SetInteractable(false);
    // A change in either field asks about both, so with only the id typed the button stays off.
    for (const Ref<InputField>& field : {m_idInputField, m_passwordInputField})
        answer(field->Changed(), [this] { m_decideButton->SetInteractable(IsFilled()); });
}

const std::string& LinkageInputPageView::LinkageId() const { return m_idInputField->GetText(); }
const std::string& LinkageInputPageView::LinkagePassword() const { return m_passwordInputField->GetText(); }
const Observable<Unit>& LinkageInputPageView::OnDecideObservable() const { return m_decideButton->Clicked(); }

void LinkageInputPageView::ResetInputFields()
{
    m_idInputField->SetText("");
    m_passwordInputField->SetText("");
}

void LinkageInputPageView::ToggleButtonsInteractable(bool inIsInteractable)
{
    m_decideButton->SetInteractable(inIsInteractable);
    m_returnButton->SetInteractable(inIsInteractable);
}

void LinkageInputPageView::ShowError(std::string_view inText)
{
    // Empty text is kept from Split, so that it means no lines. Two lines among three warnings
    // light the first two and turn the last off; lines beyond the array aren't shown. The lines
    // are views into inText, which has to live until this returns.
    const std::vector<std::string_view> lines =
        inText.empty() ? std::vector<std::string_view>() : Strings::Split(inText, '\n');
    for (size_t i = 0; i < m_errorMessageArray.size(); ++i) {
        m_errorMessageArray[i]->SetActive(i < lines.size());
        if (i < lines.size())
            m_errorMessageArray[i]->SetText(lines[i]);
    }
}

void LinkageInputPage::onInitialize(const LinkageArguments&, const LinkageIcons&)
{
    answer(m_view->OnDecideObservable(), &LinkageInputPage::onDecideButtonClicked);
}

Task<> LinkageInputPage::onActivate(Shared<ChangePageArgs>, CancellationToken)
{
    m_view->HideErrors();
    m_view->ResetInputFields();
    return {};
}

Task<> LinkageInputPage::onDecideButtonClicked(CancellationToken inToken)
{
    if (!m_view->IsFilled())
        co_return;
    m_view->HideErrors();
    m_view->ToggleButtonsInteractable(false);
    // Runs on every way out, also when the request throws. It keeps its own handle to the view and
    // tests it before use.
    const Finally enable([view = m_view] {
        if (view)
            view->ToggleButtonsInteractable(true);
    });
    // Copies, because the fields could change during the wait, and the next page must get the very
    // pair that was confirmed.
    const std::string id = m_view->LinkageId();
    const std::string password = m_view->LinkagePassword();
    // An id of length 7 gets the same error as a wrong password, without a request.
    if (StringUtil::Length(id) != ID_PASSWORD_LENGTH || StringUtil::Length(password) != ID_PASSWORD_LENGTH)
        showErrorFromResult(LinkageResult::Password);
    else
        co_await confirmApi(id, password, inToken);
}

Task<> LinkageInputPage::confirmApi(std::string inId, std::string inPassword, CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const LinkageTakeOverConfirmApi reply = co_await LinkageApiRepository::TakeOverConfirm(
        inId, inPassword, player.userId, player.passwd, DeviceData::GetCurrentDevice(),
        std::to_string(MorvekLocalizeUtils::GetLanguageId()), inToken);
    // The result comes first; a success without a name is still refused, since the next page shows
    // the castle by its name.
    if (reply.coop_result != LinkageResult::Success)
        showErrorFromResult(reply.coop_result);
    else if (reply.dst_name.empty())
        showErrorFromResult(LinkageResult::NullName);
    else
        changePage(Make<LinkageConfirmPage::ConfirmArgs>(LinkagePageType::Input, LinkagePageType::AccountInfo,
                                                         m_linkageMode, inId, inPassword, reply));
}

std::string LinkageInputPage::ErrorOf(LinkageResult inResult)
{
    namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;
    switch (inResult) {
    case LinkageResult::Password:
        return Terms::ERROR_PASSWORD;
    case LinkageResult::AccountLockedDaily:
        return Terms::ERROR_LOCK_DAILY;
    case LinkageResult::AccountLocked:
        return Terms::ERROR_LOCK;
    case LinkageResult::TimeExpired:
        return Terms::ERROR_LIMIT;
    case LinkageResult::PcAlreadyLinked:
        return Terms::ERROR_PC_COOPERATION;
    case LinkageResult::SameUserId:
        return Terms::ERROR_SAME_USERID;
    case LinkageResult::NullName:
        return Terms::ERROR_NULL_NAME;
    // Success gives an empty text, which LinkageConfirmPage takes as having no known reason.
    // Without a default, a compiler can warn of a result that is missing here.
    case LinkageResult::Success:
        break;
    }
    return {};
}

}
