#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class ScrollView;
}

namespace Morvek {

class MorvekText;

// What somebody says in a window: a text that scrolls when it is longer than its box, and that can be typed while the
// view follows its newest line. The text hangs at the top of the scroll view's content; both have a fixed width.
class ScrollingText final : public Component {
    COMPONENT(ScrollingText, Component)
public:
    MorvekText& MessageText() const;

    // All of it at once, from its first line on.
    void Set(const std::string& inMessage);
    void Clear();

    // Done when the last character is there. Cancelled, it leaves the text as far as it has come.
    Task<> Type(std::string inMessage, float inSecondsPerCharacter, CancellationToken inToken);
    // What is still to be typed appears at once, and the view goes to the last line.
    void ShowRest();

    bool IsHigherThan(float inHeight) const;
    bool IsScrollbarShown() const;

protected:
    void awake() override;

private:
    void followTyping();
    float visibleHeight() const;
    void setContentHeight(float inHeight);

    Ref<MorvekText> m_messageText;
    Ref<ScrollView> m_messageScrollRect;
};

}
