#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Battle/Records/TurnDataWaterBattle.h"

namespace Engine {
class Image;
struct AnimatorStateInfo;
}

namespace Morvek {

// A shellfish that a soldier has dropped. White ones are worth points; those that shine like a rainbow fly into the
// gauge of the bonus stage. View: Battle/WaterBattle/Shellfish/DropShellfishContent.
class DropShellfish final : public Component {
    COMPONENT(DropShellfish, Component)
public:
    void SetParam(SpeedStream inSpeed, TurnDataWaterBattle::DropType inDropType, int inPartyOrder, int inSoldierOrder);
    bool IsRainbow() const { return TurnDataWaterBattle::CheckIsGetBonusPoint(m_dropType); }

    // ---- Its steps. Each is done after a short lag, so that the next shellfish can begin; the step goes on.
    Task<> StartAnim(CancellationToken inToken);
    Task<> SetAnimTrigger(bool inIsLag, CancellationToken inToken);
    void AnimatorDisabled();
    AnimatorStateInfo GetAnimatorStateInfo() const;
    Task<> RainbowObtainingAnim(RectTransform& inTarget, std::function<void()> inOnArrival, CancellationToken inToken);

    // Whose it was, both from 0.
    int PartyOrder = 0, SoldierOrder = 0;

private:
    std::vector<Vec3> getRainbowObtainingPath() const; // in the world, without the target

    float m_lagTimeShellfish = 0.2f, m_animTimeRainbowObtain = 0.5f, m_animDefaultScaleRainbowObtain = 0.5f;
    Ref<Animator> m_animator;
    Ref<Image> m_shellfishImage;
    std::vector<Vec3> m_topPathList, m_middlePathList, m_bottomPathList; // by two members of the line-up each

    TurnDataWaterBattle::DropType m_dropType {};
    std::optional<SpeedStream> m_speed;
};

}
