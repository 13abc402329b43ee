/*
 * Holds the press squash and the colouring by state as free functions, so that different controls
 * can share them.
 */
#include "Scripts/Widgets/Buttons/PressLook.h"

#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

Shared<Tween> PlayPressAnimation(RectTransform& inControl)
{
    // Makes the control shrink evenly about its middle. The old pivot isn't kept here; the caller
    // has to save and restore it.
    RectTransformExtensions::SetPivot(inControl, Vec2::HALF);
    const Shared<Sequence> squash = Tweens::MakeSequence();
    // A width of 200 goes down to 192 and back, in 0.06 and then 0.1, 0.16 in all.
    squash->Append(Tweens::Scale(inControl, Vec3::ONE * 0.96f, 0.06f));
    squash->Append(Tweens::Scale(inControl, Vec3::ONE, 0.1f));
    return squash->SetTarget(&inControl);
}

void PaintByState(const Selectable& inControl, Selectable::State inState)
{
    using enum Selectable::State;
    const ColorBlock& colors = inControl.Colors();
    // A selected control keeps the colour it has; a highlighted one falls through to normal below.
    if (!inControl.Target() || inState == Selected)
        return;
    inControl.Target()->SetColor(inState == Pressed        ? colors.pressed
                                     : inState == Disabled ? colors.disabled
                                                           : colors.normal);
}

}
