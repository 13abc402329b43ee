/*
 * Shows one of two objects and hides the other, so each call settles both.
 */
#include "Scripts/Widgets/StatusCells/DestroySwordIcon.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(DestroySwordIcon, m_availableGO, m_unavailableGO)

void DestroySwordIcon::SetAvailable(bool inCanBeLost)
{
    m_availableGO->SetActive(inCanBeLost);
    m_unavailableGO->SetActive(!inCanBeLost);
}

}
