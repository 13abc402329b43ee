/*
 * Takes one dropped shellfish through its steps: the animator plays the earlier ones, and tweens
 * carry it into the gauge at the end. SetParam must come first, because the other steps wait on
 * the speed stream that it stores. A step's task ends after the short lag while the motion goes
 * on, so its real end is told another way: entering a marked animator state raises the count of
 * the battle's effect.
 */
#include "Scripts/Events/Rentaisen/WaterBattle/DropShellfish.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Events/Rentaisen/BattleRentaisen.h"
#include "Scripts/Events/Rentaisen/WaterBattle/BattleEffectWaterBattle.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(DropShellfish, m_lagTimeShellfish, m_animTimeRainbowObtain, m_animDefaultScaleRainbowObtain, m_animator,
     m_shellfishImage, m_topPathList, m_middlePathList, m_bottomPathList)

namespace {

void countStep(Animator&)
{
    // The callback gets no more than the animator, so the effect is looked up through the current
    // battle. In another kind of battle, or while no effect is set, nothing is counted.
    const auto battle = dynamic_cast<BattleRentaisen*>(BattleBase::Instance().Get());
    if (battle && battle->WaterBattleClass)
        battle->WaterBattleClass->CountUpShellfishAnimStateFinish();
}

const OnStateEnter<countStep> COUNT_STEP {"EndShellfishAnimationCountSmb"};

}

void DropShellfish::SetParam(SpeedStream inSpeed, TurnDataWaterBattle::DropType inDropType, int inPartyOrder,
                             int inSoldierOrder)
{
    m_speed = inSpeed;
    inSpeed.Drive(m_animator);
    m_dropType = inDropType;
    PartyOrder = inPartyOrder;
    SoldierOrder = inSoldierOrder;
}

Task<> DropShellfish::StartAnim(CancellationToken inToken)
{
    GetGameObject().SetActive(true);
    m_animator->SetInteger("DropType", int(m_dropType));
    return m_speed->Wait(m_lagTimeShellfish, std::move(inToken));
}

Task<> DropShellfish::SetAnimTrigger(bool inIsLag, CancellationToken inToken)
{
    m_animator->SetTrigger("NextAnimTrigger");
    return inIsLag ? m_speed->Wait(m_lagTimeShellfish, std::move(inToken)) : Task<>();
}

void DropShellfish::AnimatorDisabled() { m_animator->SetEnabled(false); }

AnimatorStateInfo DropShellfish::GetAnimatorStateInfo() const { return m_animator->GetCurrentState(); }

Task<> DropShellfish::RainbowObtainingAnim(RectTransform& inTarget, std::function<void()> inOnArrival,
                                           CancellationToken inToken)
{
    Transform& shellfish = m_shellfishImage->GetTransform();
    std::vector<Vec3> path = getRainbowObtainingPath();
    path.push_back(inTarget.Position());
    for (Vec3& point : path)
        point = shellfish.Parent()->PointFromWorld(point);
    // With the defaults the flight takes 0.5 and the returned wait 0.2, so the next shellfish can
    // start while this one is still on its way. The arrival callback thus runs after the task is
    // done, and what it captures must live that long.
    m_speed->MakeSequence(*this)
        ->Append(Tweens::Rotate(shellfish, {0, 0, 360}, m_animTimeRainbowObtain))
        ->Join(Tweens::Scale(shellfish, Vec3::ONE * m_animDefaultScaleRainbowObtain, m_animTimeRainbowObtain))
        ->Join(Tweens::Path(shellfish, std::move(path), m_animTimeRainbowObtain))
        ->OnComplete([this, onArrival = std::move(inOnArrival)] {
            onArrival();
            m_shellfishImage->SetAlpha(0);
        });
    return m_speed->Wait(m_lagTimeShellfish, std::move(inToken));
}

// From the top row the way leads along the edge of the screen, which is higher on some devices.
std::vector<Vec3> DropShellfish::getRainbowObtainingPath() const
{
    // Orders 0 and 1 take the top path, 2 and 3 the middle one, 4 and above the bottom one.
    if (PartyOrder > 1)
        return PartyOrder > 3 ? m_bottomPathList : m_middlePathList;
    std::vector<Vec3> path = m_topPathList;
    const Canvas& canvas = MorvekSceneManager::Instance()->Canvas();
    const float ratio = canvas.GetRectTransform().Size().y / canvas.ReferenceSize().y;
    if (ratio <= 1)
        return path;
    const float height = m_shellfishImage->GetRectTransform().Size().y;
    // With a canvas of 1200 on a reference of 1000 the ratio is 1.2 and the factor 0.9. A point at
    // 400, for an image 100 high at scale 0.5, comes to 360 - 25 = 335.
    for (Vec3& point : path)
        point.y = (1 - (ratio - 1) / 2) * point.y - height * m_animDefaultScaleRainbowObtain / 2;
    return path;
}

}
