/*
 * Turns the question before a sortie into one about the gauge when the stage is a bonus stage.
 * StartQuestVerify notes the kind of stage and leaves the rest to the base class, whose overridden
 * hooks read that note. SetBonusStageGauge has to come before the first bonus question.
 */
#include "Scripts/Events/Rentaisen/Earlier/RentaisenTegataContent.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenBonusStageGauge.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"

namespace Morvek {

VIEW(RentaisenTegataContent, m_tegataGOArray, m_bonusStageGaugeGO)

void RentaisenTegataContent::SetBonusStageGauge(Ref<GameObject> inPrefab, int inGauge)
{
    m_gaugePrefab = inPrefab;
    m_gaugeCount = inGauge;
}

Task<bool> RentaisenTegataContent::StartQuestVerify(bool inIsBonusStage, CancellationToken inToken)
{
    // Set before the base class runs, since the checks and the wording both depend on it.
    m_isBonusStage = inIsBonusStage;
    return TegataContent::StartQuestVerify(std::move(inToken));
}

std::string RentaisenTegataContent::startQuestion() const
{
    if (!m_isBonusStage)
        return TegataContent::startQuestion();
    // Read without a test, so a bonus stage requires a season whose settings have one.
    const auto stage = RentaisenData::Settings().bonus_stage;
    return Format(LocalizationKeys::EVENT::RENTAISEN::SALLY_CONFIRM_BONUS_STAGE, stage->bonus_item_name,
                  stage->gauge_max);
}

Task<> RentaisenTegataContent::showStartQuestVerifyPopup(CancellationToken inToken)
{
    // Both sides are set each time, so a normal question after a bonus one gets its passes back.
    for (const Ref<GameObject>& part : m_tegataGOArray)
        part->SetActive(!m_isBonusStage);
    m_bonusStageGaugeGO->SetActive(m_isBonusStage);
    co_await TegataContent::showStartQuestVerifyPopup(inToken);
    // The gauge is made at the first bonus question and kept; later ones find it in place and add
    // no second.
    if (!m_isBonusStage || m_gauge)
        co_return;
    m_gauge = &Clone(*m_gaugePrefab, m_bonusStageGaugeGO.Get());
    m_gauge->GetComponent<RentaisenBonusStageGauge>()->Initialize(
        {.InitGauge = m_gaugeCount,
         .MaxGauge = RentaisenData::Settings().bonus_stage->gauge_max,
         .IsShowInit = true,
         .IsPositionCenter = true});
}

}
