/*
 * Forwards the events of an animator's states to the one listener in Callback, and drops them
 * while there is none. The pointer doesn't own its listener: AbstractAnimator sets it when enabled
 * and must clear it before it goes, or an event would reach a dead object.
 */
#include "Scripts/Widgets/Animation/CallbackStateMachineBehaviour.h"

namespace Morvek {

namespace {
// Exists for the call that initialises it, which runs before the class is needed by name.
[[maybe_unused]] const bool s_isRegistered =
    StateBehaviour::Register<CallbackStateMachineBehaviour>("CallbackStateMachineBehaviour");
}

void CallbackStateMachineBehaviour::OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (Callback)
        Callback->OnStateEnter(inAnimator, inInfo, inLayer);
}

void CallbackStateMachineBehaviour::OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (Callback)
        Callback->OnStateExit(inAnimator, inInfo, inLayer);
}

void CallbackStateMachineBehaviour::OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (Callback)
        Callback->OnStateUpdate(inAnimator, inInfo, inLayer);
}

void CallbackStateMachineBehaviour::OnStateMachineEnter(Animator& inAnimator, int inPathHash)
{
    if (Callback)
        Callback->OnStateMachineEnter(inAnimator, inPathHash);
}

void CallbackStateMachineBehaviour::OnStateMachineExit(Animator& inAnimator, int inPathHash)
{
    if (Callback)
        Callback->OnStateMachineExit(inAnimator, inPathHash);
}

}
