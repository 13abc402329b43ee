/*
 * Keeps the counters of the map panel in step with the shared RentaisenData. Initialize must come
 * first, as it stores the data the other methods read. UpdateStepAndPoint writes the current
 * values at once, while CountUpSeasonPoint runs the points up to the total and then lets the
 * header effect flash.
 */
#include "Scripts/Events/Rentaisen/Map/StepAndPoint.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(RentaisenHeaderPointGetEffect, m_particle, m_whiteImage, m_audioClip)
VIEW(StepAndPoint, m_seasonPointNameText, m_seasonPointNumText, m_stepNumText, m_bonusItemGO, m_bonusItemGlowGO,
     m_bonusItemText, m_pointGetEffect)

Task<> RentaisenHeaderPointGetEffect::StartEffect(CancellationToken inToken)
{
    // Switched off first, so that switching it on at the start takes effect even if it is still on
    // from an earlier run.
    m_particle->SetActive(false);
    const Shared<Sequence> flash = Tweens::MakeSequence();
    // 0.1 seconds up, 0.2 down and a pause of 1: the task ends after 1.3 seconds.
    flash->Append(Tweens::Fade(*m_whiteImage, 0.8f, 0.1f))
        ->Append(Tweens::Fade(*m_whiteImage, 0, 0.2f))
        ->AppendInterval(1)
        ->OnStart([this] {
            m_particle->SetActive(true);
            MorvekSoundManager::PlaySe(m_audioClip);
        })
        ->SetTarget(this);
    return flash->Wait(std::move(inToken));
}

void StepAndPoint::Initialize(Shared<RentaisenData> inRentaisenData)
{
    m_rentaisenData = std::move(inRentaisenData);
    m_seasonPointNameText->SetText(RentaisenData::Settings().point.name);
    // Null without a point item in use, and then both the item and its glow are hidden and its
    // text is left alone.
    const ConsumableMaster* const item = m_rentaisenData->IsUsePointupItem()
        ? ConsumableMasterTable::GetData(m_rentaisenData->PointUpItem->consumable_id)
        : nullptr;
    m_bonusItemGO->SetActive(item != nullptr);
    m_bonusItemGlowGO->SetActive(item != nullptr);
    if (item)
        m_bonusItemText->SetText(Format(LocalizationKeys::EVENT::RENTAISEN::BONUS_ITEM_USE_FORMAT, item->Name));
    UpdateStepAndPoint();
}

void StepAndPoint::UpdateStepAndPoint()
{
    m_seasonPointNumText->SetText(std::to_string(m_rentaisenData->SallyTotalPoint));
    m_stepNumText->SetText(std::to_string(m_rentaisenData->RemainStep()));
}

Task<> StepAndPoint::CountUpSeasonPoint(CancellationToken inToken)
{
    // Stops the count when the caller cancels or when this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    const RentaisenData& data = *m_rentaisenData;
    const int total = data.SallyTotalPoint;
    // The total must already contain the last battle, whose three shares are taken off for the
    // start: with a total of 1200 and shares of 100, 20 and 5 it counts from 1075 to 1200.
    co_await ObjectUtil::CountPointEffectTween(*m_seasonPointNumText, ADD_POINT_EFFECT_TIME, total,
                                               total - data.GetPoint - data.SwordBonusPoint - data.EquipBreakPoint)
        ->Wait(linked.Token());
    co_await m_pointGetEffect->StartEffect(linked.Token());
}

}
