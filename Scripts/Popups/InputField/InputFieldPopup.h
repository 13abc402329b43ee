#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/InputField/InputFieldPopupConstants.h"

namespace Engine {
class InputField;
class Text;
}

namespace Morvek {

class InputFieldPopup;

// Asks the player to write something: a name, an introduction, a comment. It sends nothing to the server itself.
//     const Ref<InputFieldPopup> popup = co_await InputFieldPopupOpener::Create("", 1, true, type, token);
//     answer(popup->DecideButtonObservable(), [this](const std::string& text) { ... });
class InputFieldPopupOpener {
public:
    // `inIsChange`: whether the text may be changed at all.
    static Task<Ref<InputFieldPopup>> Create(std::string inText, int inCount, bool inIsChange,
                                             InputFieldPopupConstants::PopupType inType, CancellationToken inToken);
};

struct InputFieldPopupArguments final : AbstractPopupArguments {
    std::string Text; // as it is now
    int Count = 0;    // changes that are left
    bool IsChange = false;
    InputFieldPopupConstants::PopupType Type {};
};

class InputFieldPopup final : public AbstractPopupWith<InputFieldPopupArguments> {
    COMPONENT(InputFieldPopup, AbstractPopup)
public:
    using PopupType = InputFieldPopupConstants::PopupType;

    // The text that was decided on, once; then the popup closes.
    const Observable<std::string>& DecideButtonObservable() const { return m_decideButtonSubject; }

private:
    Task<> onInitialize(Shared<InputFieldPopupArguments> inArguments, CancellationToken inToken) override;
    void showByType(const InputFieldPopupArguments& inArguments);
    void onTextChanged(const std::string& inText);
    void updateDecideButton(const std::string& inText);
    void decide(CancellationToken inToken);
    Task<> openConfirmPopup(std::string inInput, CancellationToken inToken);
    void closeWith(const std::string& inText, CancellationToken inToken);

    Ref<InputField> m_inputField;
    Ref<Text> m_castleText;
    Ref<Text> m_placeholderText;
    Ref<Text> m_inputDescriptionText;
    Ref<GameObject> m_userNameContentGO; // shows the player's name above the castle's
    Ref<Text> m_userNameDescriptionText;
    Ref<Text> m_userNameText;
    Ref<Text> m_titleText;
    Ref<Text> m_countText;
    Ref<GameObject> m_countTextContentGO;
    Ref<Text> m_warningText;
    Ref<Text> m_inputLimitText;
    Ref<GameObject> m_closeButtonGO;
    Ref<Button> m_decideButton;
    Subject<std::string> m_decideButtonSubject;
    bool m_isDecided = false;
};

}
