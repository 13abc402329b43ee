/*
 * Acts on activation: one component sets a trigger, the other runs a stored function.
 */
#include "Scripts/Widgets/Animation/AnimationActions.h"

#include "Engine/Animation/Animator.h"

namespace Morvek {

VIEW(AnimationParamSetTrigger, KeyString, Animator)
VIEW(AnimationFunctionPlayback)

void AnimationParamSetTrigger::onEnable()
{
    if (!KeyString.empty() && Animator)
        Animator->SetTrigger(KeyString);
}

void AnimationFunctionPlayback::onEnable()
{
    // Calling an empty std::function would throw.
    if (Action)
        Action();
}

}
