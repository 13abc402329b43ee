/*
 * Switches the two masks together, so one call puts up or removes the whole cover.
 */
#include "Scripts/Scenes/Home/Interface/WalkHomeTutorialView.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(WalkHomeTutorialView, m_fullscreenMask, m_walkButtonMask)

void WalkHomeTutorialView::ToggleWalkButtonMask(bool inActive)
{
    m_fullscreenMask->SetActive(inActive);
    m_walkButtonMask->SetActive(inActive);
}

}
