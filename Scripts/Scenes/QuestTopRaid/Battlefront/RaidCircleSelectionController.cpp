/*
 * Switches the rings of the defence lines, which lie in one flat array, four to a line with the
 * plain one first. While a line is selected, ResetCirclesToDefault changes nothing.
 */
#include "Scripts/Scenes/QuestTopRaid/Battlefront/RaidCircleSelectionController.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(RaidCircleSelectionController, m_circleArray)

void RaidCircleSelectionController::ActivateCircle(DefenseLineType inType, DefenseLineStatus inStatus)
{
    ResetCirclesToDefault();
    const size_t first = size_t(inType) * RINGS_OF_LINE;
    // The middle line is 1, so with a status of 2 this is 1 times 4 plus 2, ring 6.
    const size_t ring = first + size_t(inStatus);
    if (ring >= m_circleArray.size())
        return;
    // Hidden first, so that a status of 0, whose ring is the plain one, still ends up visible.
    m_circleArray[first]->SetActive(false);
    m_circleArray[ring]->SetActive(true);
}

void RaidCircleSelectionController::ResetCirclesToDefault()
{
    if (m_isCircleSelected)
        return;
    for (size_t i = 0; i < m_circleArray.size(); ++i)
        m_circleArray[i]->SetActive(i % RINGS_OF_LINE == 0);
}

void RaidCircleSelectionController::ToggleCircleSelected(bool inIsSelected)
{
    // Set before the reset, which would return at once while the flag is true.
    m_isCircleSelected = inIsSelected;
    if (!inIsSelected)
        ResetCirclesToDefault();
}

}
