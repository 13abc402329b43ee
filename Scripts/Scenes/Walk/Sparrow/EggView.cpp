/*
 * Shows or hides the egg's whole slot, the egg itself and the light behind it, each through its
 * own GameObject.
 */
#include "Scripts/Scenes/Walk/Sparrow/EggView.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(EggView, m_rootGO, m_effectParentGO, m_eggGO, m_crestGO)

void EggView::SetActive(bool inIsActive) { m_rootGO->SetActive(inIsActive); }
void EggView::SetEggCrest(bool inIsActive) { m_crestGO->SetActive(inIsActive); }
void EggView::SetEggActive(bool inIsActive) { m_eggGO->SetActive(inIsActive); }

}
