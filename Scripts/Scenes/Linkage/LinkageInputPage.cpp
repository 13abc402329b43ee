#include "Scripts/Scenes/Linkage/LinkageInputPage.h"

#include "Engine/Core/Strings.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/InputField.h"
#include "Scripts/Api/Repository/LinkageApiRepository.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Utility/StringUtil.h"
#include "Scripts/Common/Widgets/IconWarningMessage.h"
#include "Scripts/Scenes/Linkage/LinkageConfirmPage.h"

namespace Morvek {

VIEW(LinkageInputPage, m_idInputField, m_passwordInputField, m_decideButton, m_returnButton, m_errorMessageArray)

void LinkageInputPage::onInitialize(const LinkageArguments&)
{
    showError({});
    m_decideButton->SetInteractable(false);
    for (const Ref<InputField>& field : {m_idInputField, m_passwordInputField})
        field->Changed().Subscribe(*this, [this](const std::string&) { m_decideButton->SetInteractable(isFilled()); });
    m_decideButton->Clicked().Subscribe(*this, [this](const Unit&) { onDecideButtonClicked(DestroyToken()).Forget(); });
}

Task<> LinkageInputPage::onActivate(Shared<ChangePageArgs>, CancellationToken)
{
    showError({});
    m_idInputField->SetText("");
    m_passwordInputField->SetText("");
    return {};
}

bool LinkageInputPage::isFilled() const
{
    return !m_idInputField->GetText().empty() && !m_passwordInputField->GetText().empty();
}

void LinkageInputPage::toggleButtons(bool inIsInteractable)
{
    m_decideButton->SetInteractable(inIsInteractable);
    m_returnButton->SetInteractable(inIsInteractable);
}

Task<> LinkageInputPage::onDecideButtonClicked(CancellationToken inToken)
{
    if (!isFilled())
        co_return;
    showError({});
    struct Scope {
        Ref<LinkageInputPage> page;
        ~Scope()
        {
            if (page)
                page->toggleButtons(true);
        }
    } const scope {this};
    toggleButtons(false);
    const std::string id = m_idInputField->GetText();
    const std::string password = m_passwordInputField->GetText();
    if (StringUtil::Length(id) != ID_PASSWORD_LENGTH || StringUtil::Length(password) != ID_PASSWORD_LENGTH)
        showErrorFromResult(LinkageResult::Password);
    else
        co_await confirm(id, password, inToken);
}

Task<> LinkageInputPage::confirm(std::string inId, std::string inPassword, CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const LinkageTakeOverConfirmApi reply = co_await LinkageApiRepository::TakeOverConfirm(
        inId, inPassword, player.userId, player.passwd, DeviceData::GetCurrentDevice(),
        std::to_string(MorvekLocalizeUtils::GetLanguageId()), inToken);
    if (reply.coop_result != LinkageResult::Success)
        showErrorFromResult(reply.coop_result);
    else if (reply.dst_name.empty())
        showErrorFromResult(LinkageResult::NullName);
    else
        changePage(Shared<ChangePageArgs>(Make<LinkageConfirmPage::ConfirmArgs>(
            LinkagePageType::Input, LinkagePageType::AccountInfo, m_linkageMode, inId, inPassword, reply)));
}

void LinkageInputPage::showErrorFromResult(LinkageResult inResult)
{
    namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;
    switch (inResult) {
    case LinkageResult::Password:
        return showError(Terms::ERROR_PASSWORD);
    case LinkageResult::AccountLockedDaily:
        return showError(Terms::ERROR_LOCK_DAILY);
    case LinkageResult::AccountLocked:
        return showError(Terms::ERROR_LOCK);
    case LinkageResult::TimeExpired:
        return showError(Terms::ERROR_LIMIT);
    case LinkageResult::PcAlreadyLinked:
        return showError(Terms::ERROR_PC_COOPERATION);
    case LinkageResult::SameUserId:
        return showError(Terms::ERROR_SAME_USERID);
    case LinkageResult::NullName:
        return showError(Terms::ERROR_NULL_NAME);
    case LinkageResult::Success:
        return;
    }
}

void LinkageInputPage::showError(std::string_view inText)
{
    const std::vector<std::string_view> lines =
        inText.empty() ? std::vector<std::string_view>() : Strings::Split(inText, '\n');
    for (size_t i = 0; i < m_errorMessageArray.size(); ++i) {
        m_errorMessageArray[i]->SetActive(i < lines.size());
        if (i < lines.size())
            m_errorMessageArray[i]->SetText(std::string(lines[i]));
    }
}

}
