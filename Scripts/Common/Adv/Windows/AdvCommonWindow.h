#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Tween;
}

namespace Morvek {

class MorvekText;
class ScrollingText;

// The plain window of a story: a text that is there at once, and scrolls when it is long.
class AdvCommonWindow : public Component {
    COMPONENT(AdvCommonWindow, Component)
public:
    Engine::CanvasGroup& CanvasGroup() const;
    Shared<Tween> Fade(float inAlpha, float inSeconds) const; // the whole window

    MorvekText& MessageText() const;
    void SetMessageText(const std::string& inMessage);
    bool IsScrollable() const;
    virtual void Reset();

protected:
    void awake() override;

    Ref<ScrollingText> m_message;
    float m_originalHeight = 0; // of the text, as the view lays it out

private:
    Ref<Engine::CanvasGroup> m_canvasGroup;
};

}
