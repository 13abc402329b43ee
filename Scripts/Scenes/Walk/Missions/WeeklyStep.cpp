/*
 * Fills the views of a mission's reward and of a weekly step, and keeps the reward's stamp hidden,
 * playing or simply there. SetStep shows the reward and ends by hiding the stamp. SetStamp then
 * restores it from the step's status, so it has to run second.
 */
#include "Scripts/Scenes/Walk/Missions/WeeklyStep.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(MissionReward, m_itemImage, m_itemNameText, m_itemNumText, m_stampAnimator)
VIEW(WeeklyStep, m_beforeGO, m_achievedGO, m_beforeLineGO, m_achievedLineGO)

void MissionReward::SetItem(const ControllerWalkReward::RReward& inReward, Ref<Sprite> inIcon)
{
    m_itemImage->SetSprite(inIcon);
    m_itemNameText->SetText(CommonItemManager::GetItemName(inReward));
    m_itemNumText->SetText(
        StringExtensions::ToFormat(LocalizationKeys::SCENE::WALK::MULTIPLY_VALUE, inReward.item_num));
}

void MissionReward::StandbyStampEffect()
{
    m_stampAnimator->Standby();
    m_stampAnimator->SetActive(false);
}

Task<> MissionReward::PlayStampEffect(CancellationToken inToken)
{
    // Lives in the coroutine's frame until the animation is over, so both the caller's token and
    // the end of this component can cancel the wait.
    const CancellationSource linked {inToken, DestroyToken()};
    // Standby has switched the animator off, so it must be active again before it plays.
    m_stampAnimator->SetActive(true);
    co_await m_stampAnimator->Play(linked.Token());
}

void MissionReward::SkipStampEffect()
{
    m_stampAnimator->SetActive(true);
    m_stampAnimator->Skip();
}

void WeeklyStep::SetStep(const ControllerWalkWeekly::RWeekly& inStep, Ref<Sprite> inIcon)
{
    const bool isReached = inStep.status > ControllerWalkWeekly::WeeklyStepStatus::Progress;
    SetItem(*inStep.reward, inIcon);
    m_beforeGO->SetActive(!isReached);
    m_achievedGO->SetActive(isReached);
    if (m_beforeLineGO)
        m_beforeLineGO->SetActive(!isReached);
    if (m_achievedLineGO)
        m_achievedLineGO->SetActive(isReached);
    StandbyStampEffect();
}

void WeeklyStep::SetStamp(ControllerWalkWeekly::WeeklyStepStatus inStatus)
{
    // Below Received the stamp is hidden, at Received it appears without its animation, and a
    // status beyond that leaves it as it was.
    if (inStatus == ControllerWalkWeekly::WeeklyStepStatus::Received)
        SkipStampEffect();
    else if (inStatus < ControllerWalkWeekly::WeeklyStepStatus::Received)
        StandbyStampEffect();
}

}
