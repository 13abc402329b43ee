/*
 * Declares the popup that asks again before a name is taken, and its arguments.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/InputField/InputFieldPopupConstants.h"

namespace Engine {
class Text;
}

namespace Morvek {

struct InputFieldConfirmPopupArguments final : AbstractPopupArguments {
    std::string Title;
    std::string Input;
    // The number to show as it is: InputFieldPopup has already taken off the change being made.
    int Count = 0;
    InputFieldPopupConstants::PopupType Type {};
};

// Asks whether a name is meant.
class InputFieldConfirmPopup final : public AbstractPopupWith<InputFieldConfirmPopupArguments> {
    COMPONENT(InputFieldConfirmPopup, AbstractPopup)
public:
    // Passes on the button's clicks as they come, so the listener has to cope with a second one.
    const Observable<Unit>& DecideObservable() const;

private:
    Task<> onInitialize(Shared<InputFieldConfirmPopupArguments> inArguments, CancellationToken inToken) override;

    Ref<Text> m_titleText;
    Ref<Text> m_confirmText;
    Ref<Text> m_inputText;
    Ref<Text> m_castleText;
    Ref<Text> m_countText;
    Ref<Button> m_decideButton;
};

}
