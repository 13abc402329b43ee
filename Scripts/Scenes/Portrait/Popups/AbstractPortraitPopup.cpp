/*
 * Ties opening and closing to the object's activation, so the outer callbacks hang on onEnable and
 * onDisable. A press hands the button's index to the stored callback and then hides the balloon,
 * which fires the close callback. A derived popup must fill m_buttonArray before it sets the first
 * callback for presses.
 */
#include "Scripts/Scenes/Portrait/Popups/AbstractPortraitPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(AbstractPortraitPopup, m_backgroundButton, m_buttonContainer, m_baloonImage)

void AbstractPortraitPopup::awake()
{
    answer(m_backgroundButton, [this] { hide(); });
}

void AbstractPortraitPopup::onEnable()
{
    if (m_callbackForBeforePopup)
        m_callbackForBeforePopup();
}

void AbstractPortraitPopup::onDisable()
{
    if (m_callbackForAfterClose)
        m_callbackForAfterClose();
}

void AbstractPortraitPopup::SetCallbackForButtonPress(std::function<void(int)> inCallback)
{
    // Handlers are attached when the first callback is stored. Later calls just replace what those
    // handlers look up at the press, so one press isn't answered twice.
    if (!std::exchange(m_callbackButtonWasPressed, std::move(inCallback))) {
        for (int index = 0; const Ref<Button>& button : m_buttonArray) {
            answer(button, [this, index] {
                m_callbackButtonWasPressed(index);
                hide();
            });
            ++index;
        }
    }
}

void AbstractPortraitPopup::SetSelectedIndex(int inIndex)
{
    // An index outside the array leaves all buttons pressable.
    for (int index = 0; const Ref<Button>& button : m_buttonArray)
        button->SetInteractable(index++ != inIndex);
}

void AbstractPortraitPopup::hide() { GetGameObject().SetActive(false); }

void AbstractPortraitPopup::setHeight(float inHeight)
{
    RectTransformExtensions::SetHeight(m_baloonImage->GetRectTransform(), inHeight);
}

}
