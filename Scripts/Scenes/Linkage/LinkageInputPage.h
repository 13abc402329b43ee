#pragma once

#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Engine {
class InputField;
}

namespace Morvek {

class IconWarningMessage;
enum class LinkageResult;

// Takes the code that another device was given, and asks the server whose it is.
class LinkageInputPage final : public AbstractLinkagePage {
    COMPONENT(LinkageInputPage, AbstractLinkagePage)
public:
    static constexpr int ID_PASSWORD_LENGTH = 8;

private:
    void onInitialize(const LinkageArguments& inArguments) override;
    Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) override;
    bool isFilled() const;
    Task<> onDecideButtonClicked(CancellationToken inToken);
    Task<> confirm(std::string inId, std::string inPassword, CancellationToken inToken);
    void toggleButtons(bool inIsInteractable);
    void showErrorFromResult(LinkageResult inResult);
    void showError(std::string_view inText); // a line for each warning

    Ref<InputField> m_idInputField;
    Ref<InputField> m_passwordInputField;
    Ref<Button> m_decideButton;
    Ref<Button> m_returnButton;
    std::vector<Ref<IconWarningMessage>> m_errorMessageArray;
};

}
