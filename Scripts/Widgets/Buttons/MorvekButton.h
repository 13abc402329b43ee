#pragma once

#include "Engine/Tasks/Task.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The game's button: it hears the first finger only, gives way a little when pressed, and makes a sound when clicked.
class MorvekButton : public Button {
    COMPONENT(MorvekButton, Button)
public:
    void UpdateButtonAnimationFlag(bool inIsAnimation) { m_isAnimationAvailable = inIsAnimation; }

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

protected:
    void awake() override;
    void onDisable() override;
    virtual Task<> startAnimation(CancellationToken inToken);
    virtual void playSound();

private:
    bool m_isSelecting = false; // the finger that pressed it has slid off and may come back
    int m_runningAnimations = 0;
    Vec2 m_restPivot; // while they run
    bool m_isSoundAvailable = true;
    bool m_isAnimationAvailable = true;
    bool m_leadsBack = false; // and sounds like it
};

// Lies under something that is dragged: whoever handles the drag hands it its click.
class MorvekDragAndDropButton final : public MorvekButton {
    COMPONENT(MorvekDragAndDropButton, MorvekButton)
};

// Looks the same under a hovering pointer.
class InvalidHighlightButton final : public MorvekButton {
    COMPONENT(InvalidHighlightButton, MorvekButton)
protected:
    void awake() override;
};

}
