#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Scripts/Base/Engine.h"

// How buttons and toggles answer a finger.
namespace Morvek {

// A control gives way under the finger and springs back. Its pivot is left in its centre.
Shared<Tween> PlayPressAnimation(RectTransform& inControl);
// Gives a control's graphic the colour of that state in place of its own. A selected one stays as it is.
void PaintByState(const Selectable& inControl, Selectable::State inState);

}
