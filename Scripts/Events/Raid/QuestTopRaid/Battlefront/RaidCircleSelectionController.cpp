/*
 * Switches the rings of the defence lines, showing at most one ring per line. A selection locks
 * the reset, so rings stay as they are when the pointer leaves.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidCircleSelectionController.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(RaidCircleSelectionController, m_raidCircles)

void RaidCircles::ResetToDefault() const { ToggleActive(DefenseLineStatus::None); }

void RaidCircles::ToggleActive(DefenseLineStatus inStatus) const
{
    // The status serves as the index, so the order of the rings must follow the enum's values.
    for (size_t status = 0; status < circleArray.size(); ++status)
        circleArray[status]->SetActive(status == size_t(inStatus));
}

void RaidCircleSelectionController::ActivateCircle(DefenseLineType inType, DefenseLineStatus inStatus)
{
    ResetCirclesToDefault();
    m_raidCircles.at(size_t(inType)).ToggleActive(inStatus);
}

void RaidCircleSelectionController::ResetCirclesToDefault()
{
    if (m_isCircleSelected)
        return;
    for (const RaidCircles& line : m_raidCircles)
        line.ResetToDefault();
}

void RaidCircleSelectionController::ToggleCircleSelected(bool inIsSelected)
{
    // The flag has to change first, since the reset returns early while it is set.
    m_isCircleSelected = inIsSelected;
    if (!inIsSelected)
        ResetCirclesToDefault();
}

}
