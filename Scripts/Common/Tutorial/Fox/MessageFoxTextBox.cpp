/*
 * Fits the box to one text at a time and types it out, facing either side. Initialize prepares it
 * for a request from the values that awake took from the view. Type then makes room and types, and
 * ShowRest completes the text, shows the arrow and restores the touch setting. Initialize leaves
 * the alpha at 0, so the box is unseen until Fade raises it.
 */
#include "Scripts/Common/Tutorial/Fox/MessageFoxTextBox.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Widgets/MorvekText.h"
#include "Scripts/Widgets/ScrollingText.h"

namespace Morvek {

VIEW(MessageFoxTextBox, m_canvasGroup, m_scrollingText, m_scrollViewRT, m_nextArrowIconGO, m_rootReverseOffsetX,
     m_scrollViewReverseOffsetX)

namespace {

constexpr float TEXTBOX_SIZE_SMALL = 0.8f;
constexpr Vec2 LEAST_SIZE {200, 80}; // a word, or the tail with nothing said
constexpr float ROUNDING = 2;        // so that no line breaks earlier than it was measured

// Angle and place are set outright, so a box reversed earlier comes back: with default 40 and
// offset -80 it stands at -40 reversed, and at 40 again after.
void mirror(RectTransform& ioRect, bool inIsReversed, float inDefaultX, float inReverseOffsetX)
{
    const Vec3 angles = ioRect.LocalAngles();
    ioRect.SetLocalAngles({angles.x, inIsReversed ? 180.f : 0.f, angles.z});
    RectTransformExtensions::SetAnchorPosX(ioRect, inDefaultX + (inIsReversed ? inReverseOffsetX : 0));
}

}

void MessageFoxTextBox::awake()
{
    // Read before Initialize or MakeRoomFor changes them, so that repeated calls don't build on
    // each other.
    m_defaultRootX = GetRectTransform().AnchoredPosition().x;
    m_defaultSize = GetRectTransform().Size();
    m_defaultScrollViewX = m_scrollViewRT->AnchoredPosition().x;
    m_defaultFontSize = m_scrollingText->MessageText().FontSize();
}

void MessageFoxTextBox::Initialize(bool inIsReversed, bool inIsSmall)
{
    m_canvasGroup->SetBlockingTouches(MorvekSpecifics::CanBlockMessage());
    m_canvasGroup->SetAlpha(0);
    m_scrollingText->Clear();
    ShowNextArrow(false);

    // The text is turned once more within the box, so that it can be read.
    mirror(GetRectTransform(), inIsReversed, m_defaultRootX, m_rootReverseOffsetX);
    mirror(*m_scrollViewRT, inIsReversed, m_defaultScrollViewX, m_scrollViewReverseOffsetX);

    const float scale = inIsSmall ? TEXTBOX_SIZE_SMALL : 1;
    GetRectTransform().SetLocalScale({scale, scale, 1});
    // The scale shrinks the letters too: 40 / 0.8 = 50, which is drawn at 40 again.
    m_scrollingText->MessageText().SetFontSize(m_defaultFontSize / scale);
}

Shared<Tween> MessageFoxTextBox::Fade(float inAlpha, float inSeconds) const
{
    return Tweens::Fade(*m_canvasGroup, inAlpha, inSeconds)->SetEase(Ease::OutCubic);
}

Task<> MessageFoxTextBox::Type(std::string inText, float inSecondsPerCharacter, CancellationToken inToken)
{
    // Must come before the move below, which takes the text away.
    MakeRoomFor(inText);
    m_canvasGroup->SetBlockingTouches(false); // the view follows the typing, not a finger
    return m_scrollingText->Type(std::move(inText), inSecondsPerCharacter, std::move(inToken));
}

void MessageFoxTextBox::MakeRoomFor(const std::string& inText) const
{
    m_scrollingText->Clear();
    ShowNextArrow(false);
    const Vec2 margin = GetRectTransform().Size() - m_scrollViewRT->Size();
    // Wrapped at the widest the box may be. With a default width of 600 and a margin of 60, lines
    // break at 540; a text 300 wide gives a box of 362, and one of 540 is held to 600.
    const Vec2 text = m_scrollingText->MessageText().PreferredSizeOf(inText, m_defaultSize.x - margin.x);
    GetRectTransform().SetSize({std::clamp(text.x + margin.x + ROUNDING, LEAST_SIZE.x, m_defaultSize.x),
                                std::clamp(text.y + margin.y, LEAST_SIZE.y, m_defaultSize.y)});
}

void MessageFoxTextBox::ShowRest()
{
    m_scrollingText->ShowRest();
    ShowNextArrow(true);
    m_canvasGroup->SetBlockingTouches(MorvekSpecifics::CanBlockMessage());
}

void MessageFoxTextBox::ShowNextArrow(bool inIsShown) const { m_nextArrowIconGO->SetActive(inIsShown); }

}
