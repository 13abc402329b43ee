#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Widgets/Letters/AbstractLetterView.h"

namespace Engine {
class CanvasGroup;
class ScrollView;
}

namespace Morvek {

// For letters that are longer than the paper: the body follows the writing, and after its last line the reader can
// scroll it. A tap on it counts like one beside it.
class LetterViewEn final : public AbstractLetterView {
    COMPONENT(LetterViewEn, AbstractLetterView)
protected:
    void update() override;

    float writeCharDuration() const override { return 0.01f; }
    void adjustTextPosition() override;
    Observable<Unit> taps() const override;
    void onTextWritten() override;
    void onLastLineWritten() override;

private:
    RectTransform& window() const;

    Ref<ScrollView> m_messageScrollRect;
    Ref<Button> m_messageScrollRectButton;
    Ref<CanvasGroup> m_scrollBarCanvasGroup; // seen while the reader scrolls
    bool m_isScrolling = false;
    Shared<Tween> m_scrollBarFade;
};

}
