/*
 * Lists the animator as the field that a view fills.
 */
#include "Scripts/Widgets/Animation/EndEffectCallback.h"

#include "Engine/Animation/Animator.h"

namespace Morvek {

VIEW(EndEffectCallback, m_endEffectAnimator)

}
