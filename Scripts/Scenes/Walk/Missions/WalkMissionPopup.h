#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Engine {
class Button;
class Toggle;
}

namespace Morvek {

class MorvekText;
class TitleMedalIcon;
class WalkChallengeMission;
class WalkWeeklyMission;

// The mission board: the level's challenges, the week's steps, and the badges earned so far.
class WalkMissionPopup final : public AbstractWalkPicturePopup, public IWalkServicePopup {
    COMPONENT(WalkMissionPopup, AbstractWalkPicturePopup)
public:
    enum class MissionType { Challenge, Weekly };

    void Initialize(Shared<IServiceLocator> inServiceLocator) override;
    Task<> Open(CancellationToken inToken) override;

protected:
    void onClosed() override;
    bool hasJingle() const override { return false; }

private:
    Task<> loadAssets(CancellationToken inToken);
    void setUser();
    void setChallenges();
    void setBadges();
    void openBadgeDetailPopup(WalkConstants::TitleType inType, int inTitleId);
    void setMissionView(MissionType inType);

    Ref<MorvekText> m_walkLevelText;
    Ref<MorvekText> m_userNameText;
    Ref<MorvekText> m_walkPointText;
    Ref<MorvekText> m_secretaryPointText;
    Ref<Button> m_challengeMissionButton;
    Ref<Button> m_weeklyMissionButton;
    Ref<GameObject> m_challengeMissionDisableGO; // the face of the tab that is open
    Ref<GameObject> m_weeklyMissionDisableGO;
    Ref<GameObject> m_challengeMissionGO;
    Ref<GameObject> m_weeklyMissionGO;
    Ref<MorvekText> m_challengeMissionText; // what the challenges are for
    Ref<WalkChallengeMission> m_challengeMissionPrefab;
    Ref<GameObject> m_challengeMissionParentGO;
    Ref<WalkWeeklyMission> m_walkWeeklyMission;
    Ref<Toggle> m_loginViewToggle; // whether the board opens by itself on a day's first walk
    Ref<TitleMedalIcon> m_titleBadgePrefab;
    Ref<GameObject> m_titleBadgeParentGO;

    WalkMissionApi m_response;
};

}
