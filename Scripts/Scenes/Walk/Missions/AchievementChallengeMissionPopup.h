#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Morvek {

class MissionReward;
class MorvekText;
class UserExpGauge;

// Announces a new walk level, with what it brings.
class AchievementChallengeMissionPopup final : public AbstractWalkPicturePopup {
    COMPONENT(AchievementChallengeMissionPopup, AbstractWalkPicturePopup)
public:
    using LevelUp = AbstractWalkPinApi::RWalkLevelUp;

    Task<> Open(LevelUp inLevelUp, CancellationToken inToken);

private:
    Task<> loadIcons(const LevelUp& inLevelUp, CancellationToken inToken);
    void setTexts(const LevelUp& inLevelUp);
    void setRewards(const LevelUp& inLevelUp);

    Ref<MorvekText> m_levelUpText;
    Ref<MorvekText> m_levelUpInfoText;
    Ref<UserExpGauge> m_userExpGaugePrefab;
    Ref<MissionReward> m_missionRewardPrefab;
    Ref<GameObject> m_missionRewardParentGO;
    Ref<UserExpGauge> m_userExpGauge; // none when the level has brought the player no experience
};

}
