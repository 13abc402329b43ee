/*
 * Shows one of two hover marks, the egg's or the sparrow's, while the carryover mark is switched
 * independently of them.
 */
#include "Scripts/Scenes/Walk/Sparrow/TopUISparrowView.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(TopUISparrowView, m_eggHoverGO, m_sparrowHoverGO, m_carryoverGO, m_button)

void TopUISparrowView::SetButtonHover(bool inIsSparrow)
{
    m_eggHoverGO->SetActive(!inIsSparrow);
    m_sparrowHoverGO->SetActive(inIsSparrow);
}

void TopUISparrowView::SetCarryoverActive(bool inIsActive) { m_carryoverGO->SetActive(inIsActive); }

}
