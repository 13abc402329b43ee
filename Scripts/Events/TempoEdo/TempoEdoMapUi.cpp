/*
 * Keeps the mine counter in step with the event data and asks the player to agree to the cost of a
 * move.
 */
#include "Scripts/Events/TempoEdo/TempoEdoMapUi.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/TempoEdo/MineHintContent.h"
#include "Scripts/Events/TempoEdo/TempoEdoData.h"

namespace Morvek {

VIEW(TempoEdoMapUi, m_remainMineGO, m_remainMineCountText, m_hintContent)

TempoEdoData& TempoEdoMapUi::tempoEdo() const { return dynamic_cast<TempoEdoData&>(research()); }

void TempoEdoMapUi::refresh()
{
    AbstractResearchMapUi::refresh();
    ChangeRemainMineCountActive();
}

void TempoEdoMapUi::ChangeRemainMineCountActive()
{
    // The text is written even when the count is -1; the object is then hidden below, so that
    // number isn't seen.
    m_remainMineCountText->SetText(
        Format(LocalizationKeys::EVENT::COMMON::COUNTER_ARTICLE_AMOUNT, tempoEdo().RemainMineCount));
    m_remainMineGO->SetActive(tempoEdo().HasRemainingMineInfo());
}

Task<bool> TempoEdoMapUi::ShowSkipConfirmPopupProcess(int inSquareId, CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::EVENT::TEMPOEDO;
    // One value goes into both the question and askForSteps, so the price shown is the price
    // handed on.
    const int cost = tempoEdo().GetMoveCost(inSquareId);
    return askForSteps(Terms::MAP_SHIP_MOVE, Format(Terms::TEMPOEDO_MOVE_COST_CONFIRM_POPUP_TEXT, cost), cost, inToken);
}

}
