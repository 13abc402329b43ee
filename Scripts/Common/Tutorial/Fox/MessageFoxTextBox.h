#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
class Tween;
}

namespace Morvek {

class ScrollingText;

// One speech box of the fox: no larger than each of his texts needs, and at most as large as the view makes it.
class MessageFoxTextBox final : public Component {
    COMPONENT(MessageFoxTextBox, Component)
public:
    // Empty and unseen, whatever an earlier request made of it. A small box keeps the size of its letters.
    void Initialize(bool inIsReversed, bool inIsSmall);
    Shared<Tween> Fade(float inAlpha, float inSeconds) const;

    // Empties the box, and gives it the size that this text will need.
    void MakeRoomFor(const std::string& inText) const;
    // Cancelled, it leaves the text as far as it has come.
    Task<> Type(std::string inText, float inSecondsPerCharacter, CancellationToken inToken);
    void ShowRest();
    void ShowNextArrow(bool inIsShown) const;

private:
    void awake() override;

    Ref<CanvasGroup> m_canvasGroup;
    Ref<ScrollingText> m_scrollingText;
    Ref<RectTransform> m_scrollViewRT;
    Ref<GameObject> m_nextArrowIconGO;
    float m_rootReverseOffsetX = 0;
    float m_scrollViewReverseOffsetX = 0;

    float m_defaultRootX = 0;
    float m_defaultScrollViewX = 0;
    Vec2 m_defaultSize;
    float m_defaultFontSize = 0;
};

}
