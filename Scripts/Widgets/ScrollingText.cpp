/*
 * Shows a message in a scroll view, at once or typed out character by character. Set lays out the
 * whole text and sizes the content to it. Type does the same, then shrinks the content to nothing,
 * and followTyping lets it grow again with the characters that become visible. ShowRest reveals
 * what is left and jumps to the end. Content heights go through setContentHeight, which also
 * decides whether the area catches touches.
 */
#include "Scripts/Widgets/ScrollingText.h"

#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Controls/Scrollbar.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(ScrollingText, m_messageText, m_messageScrollRect)

namespace {

constexpr int ALL_CHARACTERS = std::numeric_limits<int>::max();

float preferredHeight(const MorvekText& inText)
{
    // Measured at the text's present width, so the result changes if the text is resized.
    return inText.PreferredSizeOf(inText.GetText(), inText.GetRectTransform().Size().x).y;
}

}

void ScrollingText::awake()
{
    setContentHeight(0);
    answer(m_messageText->OnMaxVisibleCharactersChangedObservable(), &ScrollingText::followTyping);
}

MorvekText& ScrollingText::MessageText() const { return *m_messageText; }

void ScrollingText::Set(const std::string& inMessage)
{
    m_messageText->SetText(inMessage);
    m_messageText->SetVisibleCharacters(ALL_CHARACTERS);
    const float height = preferredHeight(*m_messageText);
    // At least as high as the window, so that a view can have a short text in the middle.
    RectTransformExtensions::SetHeight(m_messageText->GetRectTransform(),
                                       std::max(height, m_messageScrollRect->Viewport().Size().y));
    setContentHeight(height + MorvekSpecifics::TextExtraScrollRoom());
    RectTransformExtensions::SetAnchorPosY(m_messageScrollRect->Content(), 0);
}

void ScrollingText::Clear()
{
    Set({});
    // Has to follow Set, which makes even an empty text as high as the window.
    RectTransformExtensions::SetHeight(m_messageText->GetRectTransform(), 0);
    setContentHeight(0);
}

Task<> ScrollingText::Type(std::string inMessage, float inSecondsPerCharacter, CancellationToken inToken)
{
    Set(inMessage);
    if (inMessage.empty())
        return {};
    // Undoes the full height that Set gave, so that the reader can't scroll ahead into words not
    // yet typed.
    setContentHeight(0);
    return m_messageText->PlayTypingAnimation(inSecondsPerCharacter, std::move(inToken));
}

void ScrollingText::ShowRest()
{
    m_messageText->SetVisibleCharacters(ALL_CHARACTERS);
    const float height = preferredHeight(*m_messageText) + MorvekSpecifics::TextExtraScrollRoom();
    setContentHeight(height);
    // What doesn't fit above the window's lower edge: content of 300 in a window of 200 moves up
    // by 100, and shorter content stays at 0.
    const float hidden = std::max(height - m_messageScrollRect->Viewport().Size().y, 0.f);
    RectTransformExtensions::SetAnchorPosY(m_messageScrollRect->Content(), hidden);
}

bool ScrollingText::IsHigherThan(float inHeight) const { return preferredHeight(*m_messageText) > inHeight; }

bool ScrollingText::IsScrollbarShown() const
{
    const Scrollbar* const scrollbar = m_messageScrollRect->VerticalScrollbar();
    return scrollbar && scrollbar->GetGameObject().IsActiveSelf();
}

// Half of the remaining way at each step, so that a new line glides into view.
void ScrollingText::followTyping()
{
    // Counts at least 1 for the text, even before the first character shows.
    const float height = std::max(visibleHeight(), 1.f) + MorvekSpecifics::TextExtraScrollRoom();
    setContentHeight(height);
    const float position = m_messageScrollRect->NormalizedPosition().y;
    // Position 0 is the bottom. From 0.4 the steps go to 0.2, then 0.1, as further characters
    // appear.
    if (height > m_messageScrollRect->Viewport().Size().y && position > 0)
        m_messageScrollRect->SetVerticalPosition(position / 2);
}

float ScrollingText::visibleHeight() const
{
    const TextLayout& layout = m_messageText->GetLayout();
    // The visible count can be ALL_CHARACTERS, far above what the layout holds, so it is capped
    // before it serves as an index.
    const int count = std::min(m_messageText->VisibleCharacters(), layout.CharacterCount());
    return count > 0 ? -layout.CaretRect(count - 1).y : 0;
}

void ScrollingText::setContentHeight(float inHeight)
{
    RectTransformExtensions::SetHeight(m_messageScrollRect->Content(), inHeight);
    // Where there is nothing to scroll, a tap on the words leads on like any other.
    const float room = m_messageScrollRect->Viewport().Size().y + MorvekSpecifics::TextExtraScrollRoom();
    m_messageScrollRect->GetComponent<Image>()->SetCatchingTouches(inHeight > room);
}

}
