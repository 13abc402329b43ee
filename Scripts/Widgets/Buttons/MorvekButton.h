#pragma once

#include "Engine/Tasks/Task.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Widgets/Buttons/FirstFinger.h"

namespace Morvek {

// The game's button: it hears the first finger only, gives way a little when pressed, and makes a sound when clicked.
class MorvekButton : public FirstFinger<Button> {
    COMPONENT(MorvekButton, Button)
public:
    void UpdateButtonAnimationFlag(bool inIsAnimation) { m_isAnimationAvailable = inIsAnimation; }

    void OnPointerDown(PointerEvent& inEvent) override;

protected:
    void awake() override;
    virtual Task<> startAnimation(CancellationToken inToken);
    virtual void playSound();

private:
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
