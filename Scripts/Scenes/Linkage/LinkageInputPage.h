#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Engine {
class InputField;
}

namespace Morvek {

class IconWarningMessage;
enum class LinkageResult;

class LinkageInputPageView final : public Component {
    COMPONENT(LinkageInputPageView, Component)
public:
    const std::string& LinkageId() const;
    const std::string& LinkagePassword() const;
    bool IsFilled() const { return !LinkageId().empty() && !LinkagePassword().empty(); }
    void ResetInputFields();

    const Observable<Unit>& OnDecideObservable() const;
    void ToggleButtonsInteractable(bool inIsInteractable); // also the way back

    void ShowError(std::string_view inText); // a line for each warning
    void HideErrors() { ShowError({}); }

protected:
    void awake() override;

private:
    Ref<InputField> m_idInputField;
    Ref<InputField> m_passwordInputField;
    Ref<Button> m_decideButton; // once both are written
    Ref<Button> m_returnButton;
    std::vector<Ref<IconWarningMessage>> m_errorMessageArray;
};

// Takes the code that another device was given, and asks the server whose it is.
class LinkageInputPage final : public AbstractLinkagePage {
    COMPONENT(LinkageInputPage, AbstractLinkagePage)
public:
    static constexpr int ID_PASSWORD_LENGTH = 8;

    // Why the server refuses a code, in the player's language.
    static std::string ErrorOf(LinkageResult inResult);

private:
    void onInitialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons) override;
    Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) override;
    Task<> onDecideButtonClicked(CancellationToken inToken);
    Task<> confirmApi(std::string inId, std::string inPassword, CancellationToken inToken);
    void showErrorFromResult(LinkageResult inResult) { m_view->ShowError(ErrorOf(inResult)); }

    Ref<LinkageInputPageView> m_view;
};

}
