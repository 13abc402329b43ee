/*
 * Fits a long letter into a window of limited height and moves the body up inside it as the text
 * is written. The base class drives the order: adjustTextPosition sizes the window and locks
 * dragging, onTextWritten shifts the body, and onLastLineWritten frees the vertical axis. From
 * then on update follows the drags and shows or fades the scroll bar.
 */
#include "Scripts/Widgets/Letters/LetterViewEn.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(LetterViewEn, m_messageScrollRect, m_messageScrollRectButton, m_scrollBarCanvasGroup)

namespace {

constexpr float PAPER_MARGINS = 200; // above the title and below the body together, at least
constexpr float SCROLL_BAR_FADE_SECONDS = 1;

}

RectTransform& LetterViewEn::window() const { return m_messageScrollRect->GetRectTransform(); }

void LetterViewEn::adjustTextPosition()
{
    RectTransform& body = m_messageText->GetRectTransform();
    // initialize has already added this room once, so the body ends up two of them taller than its
    // text, which onTextWritten counts on.
    RectTransformExtensions::SetHeight(body, body.Size().y + MorvekSpecifics::TextExtraScrollRoom());
    centre(window(), std::min(body.Size().y, m_contentRootRT->Size().y - titleHeight() - PAPER_MARGINS));
    m_messageScrollRect->SetAxes(false, false);
}

Observable<Unit> LetterViewEn::taps() const
{
    return AbstractLetterView::taps().Merge(m_messageScrollRectButton->Clicked());
}

// Keeps the newest line in view.
void LetterViewEn::onTextWritten()
{
    const TextLayout& layout = m_messageText->GetLayout();
    const int shown = std::min(m_messageText->VisibleCharacters(), layout.CharacterCount());
    // Also called while the title is written, when no character of the body is visible yet.
    if (shown == 0)
        return;
    const float writtenHeight = -layout.CaretRect(shown - 1).y;
    // With an extra room of 20 and a window of 500, a caret 640 down gives 640 - 460 = 180 to
    // shift.
    const float hidden = writtenHeight - (window().Size().y - 2 * MorvekSpecifics::TextExtraScrollRoom());
    if (hidden > 0)
        RectTransformExtensions::SetAnchorPosY(m_messageText->GetRectTransform(), hidden);
}

void LetterViewEn::onLastLineWritten() { m_messageScrollRect->SetAxes(false, true); }

void LetterViewEn::update()
{
    const bool isScrolling = m_messageScrollRect->IsVertical() && m_messageScrollRect->IsDragging();
    if (std::exchange(m_isScrolling, isScrolling) == isScrolling)
        return;
    m_messageScrollRectButton->SetInteractable(!isScrolling); // the end of a drag is no tap
    // A fade still running would go on lowering the alpha that is set below.
    if (m_scrollBarFade)
        m_scrollBarFade->Kill();
    if (isScrolling)
        m_scrollBarCanvasGroup->SetAlpha(1);
    else
        m_scrollBarFade = Tweens::Fade(*m_scrollBarCanvasGroup, 0, SCROLL_BAR_FADE_SECONDS);
}

}
