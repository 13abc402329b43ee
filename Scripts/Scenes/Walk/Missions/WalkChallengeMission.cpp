/*
 * Fills one challenge row: the bar and numbers come from the given challenge, the description and
 * icon from the master table.
 */
#include "Scripts/Scenes/Walk/Missions/WalkChallengeMission.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkChallengeMissionMasterTable.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(WalkChallengeMission, m_descriptionText, m_icon, m_iconSpriteList, m_progressBarImage, m_progressText,
     m_progressMaxText, m_progressBarGO, m_completeProgressBarGO, m_line)

void WalkChallengeMission::SetData(const WalkMissionApi::RChallenge& inChallenge)
{
    // Reaching or passing the maximum counts, so 12 of 10 shows the complete bar, and 0 of 0 does
    // not get to the division.
    const bool isComplete = inChallenge.value >= inChallenge.max_value;
    m_progressBarGO->SetActive(!isComplete);
    m_completeProgressBarGO->SetActive(isComplete);
    if (!isComplete) {
        m_progressBarImage->SetFill(float(inChallenge.value) / float(inChallenge.max_value));
        m_progressText->SetText(std::to_string(inChallenge.value));
        m_progressMaxText->SetText(std::to_string(inChallenge.max_value));
    }
    const WalkChallengeMissionMaster* const row =
        WalkChallengeMissionMasterTable::GetData(inChallenge.challenge_mission_id);
    // An unknown id keeps the old description and icon, with the progress already set.
    if (!row)
        return;
    m_descriptionText->SetText(row->Description);
    // With 4 sprites, Type 4 takes index 3, while 0 and 5 leave the icon as it is.
    if (row->Type >= 1 && size_t(row->Type) <= m_iconSpriteList.size())
        m_icon->SetSprite(m_iconSpriteList[size_t(row->Type - 1)]);
}

void WalkChallengeMission::SetLineActive(bool inIsActive) { m_line->SetActive(inIsActive); }

}
