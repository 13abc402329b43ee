#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
}

namespace Morvek {

// A balloon of the camera's view in which one of a few choices is made. It is no popup of the framework: it opens with
// its object, and a touch beside it closes it.
class AbstractPortraitPopup : public Component {
    COMPONENT(AbstractPortraitPopup, Component)
public:
    // Told the number of the button, before the balloon closes.
    void SetCallbackForButtonPress(std::function<void(int)> inCallback);
    void SetCallbackForBeforePopup(std::function<void()> inCallback)
    {
        m_callbackForBeforePopup = std::move(inCallback);
    }
    void SetCallbackForAfterClose(std::function<void()> inCallback) { m_callbackForAfterClose = std::move(inCallback); }
    // What is chosen can't be pressed again.
    void SetSelectedIndex(int inIndex);

protected:
    AbstractPortraitPopup() = default;
    void awake() override;
    void onEnable() override;
    void onDisable() override;
    void hide();
    void setHeight(float inHeight); // of the balloon

    Ref<Button> m_backgroundButton;
    Ref<GameObject> m_buttonContainer;
    Ref<Image> m_baloonImage;
    std::vector<Ref<Button>> m_buttonArray; // filled by the derived popup

private:
    std::function<void(int)> m_callbackButtonWasPressed;
    std::function<void()> m_callbackForBeforePopup;
    std::function<void()> m_callbackForAfterClose;
};

}
