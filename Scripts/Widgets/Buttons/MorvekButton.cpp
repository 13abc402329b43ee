/*
 * Answers a press with a short squash and a click with a sound. Subclasses replace either through
 * startAnimation and playSound. The squash needs a centred pivot, so the control's own pivot is
 * kept while any squash runs, and a counter shared by the overlapping runs tells when to put it
 * back.
 */
#include "Scripts/Widgets/Buttons/MorvekButton.h"

#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/PressLook.h"

namespace Morvek {

VIEW(MorvekButton, m_isSoundAvailable, m_isAnimationAvailable, m_leadsBack)
VIEW(MorvekDragAndDropButton)
VIEW(InvalidHighlightButton)

void MorvekButton::awake()
{
    // The flag is read only on waking, unlike the animation's, which is read at each press.
    if (m_isSoundAvailable)
        answer(Clicked(), [this] { playSound(); });
}

void MorvekButton::OnPointerDown(PointerEvent& inEvent)
{
    FirstFinger::OnPointerDown(inEvent);
    // The base drops other fingers for itself only; this override still receives them and has to
    // check again.
    if (inEvent.IsPrimary() && IsInteractable() && m_isAnimationAvailable)
        startAnimation(DestroyToken()).Forget();
}

Task<> MorvekButton::startAnimation(CancellationToken inToken)
{
    RectTransform& rect = GetRectTransform();
    // Quick presses overlap: the first remembers the pivot, and the last puts it back.
    if (m_runningAnimations++ == 0)
        m_restPivot = rect.Pivot();
    // Moves the pivot to the centre, so it must come after the save. With two overlapping presses
    // the count goes 1, 2, 1, 0, and the pivot returns at 0.
    const Shared<Tween> squash = PlayPressAnimation(rect);
    co_await squash->Wait(inToken, TweenCancel::Complete);
    if (--m_runningAnimations == 0)
        RectTransformExtensions::SetPivot(rect, m_restPivot);
}

void MorvekButton::playSound()
{
    if (m_leadsBack)
        MorvekSoundManager::PlayCancelSe();
    else
        MorvekSoundManager::PlaySelectionSe();
}

void InvalidHighlightButton::awake()
{
    MorvekButton::awake();
    ColorBlock colors = Colors();
    colors.highlighted = colors.normal;
    SetColors(colors);
}

}
