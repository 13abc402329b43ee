/*
 * Words the result of a battle in the search. While mines are searched for, a win adds a line to
 * the reward for each hint, for a mine or for nothing found; otherwise a win may lead to the
 * message of a middle boss. What was found comes from TempoEdoData, filled by the battle's reply,
 * and the square from the survey map.
 */
#include "Scripts/Events/TempoEdo/ResultTempoEdo.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"
#include "Scripts/Events/TempoEdo/TempoEdoData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::EVENT::TEMPOEDO;
namespace Common = LocalizationKeys::EVENT::COMMON;

}

TempoEdoData& ResultTempoEdo::tempoEdo() const { return dynamic_cast<TempoEdoData&>(research()); }

int ResultTempoEdo::presentSquare()
{
    // Without a survey map the answer is 0 in place of a square.
    const Shared<QuestMapResearchNew> map = surveyMap();
    return map ? map->CurrentSquareId : 0;
}

bool ResultTempoEdo::IsRewardAvailable() const
{
    // A win during the search opens the reward even if the base has nothing to give, because
    // addDiscoveryMessage puts at least a line about the search there.
    return ResultResearch::IsRewardAvailable() || (isWin() && isSearched());
}

bool ResultTempoEdo::isSearched() const
{
    // In the tutorial a find counts as well, even when no remaining mines are reported.
    return tempoEdo().HasRemainingMineInfo() || tempoEdo().IsMineSweepTutorialMineHintInfo();
}

bool ResultTempoEdo::checkSecondRoundOverMineSweepBossBattleAfter() const
{
    // True only from field 2 on; setWinNormalEnemyState then leaves out the middle boss message
    // after the keeper's fall.
    return tempoEdo().IsJustFinishedMineSweepBoss(presentSquare()) && PlayerData::Current().SelectEventFieldId > 1;
}

void ResultTempoEdo::setWinNormalEnemyState()
{
    if (isSearched())
        addDiscoveryMessage();
    else if (tempoEdo().IsInterrupt && !getIsMiddleBossAndGetSword() && !checkSecondRoundOverMineSweepBossBattleAfter())
        setMiddleBossMessageAndState();
}

void ResultTempoEdo::addDiscoveryMessage() const
{
    const auto add = [this](int icon, std::string text) { m_reward->AddRewardItemData(0, icon, std::move(text)); };
    const auto found = [](const TermKey& what) { return Format(Common::RESEARCH_ITEM_FOUND_TEXT, what.Text()); };
    if (tempoEdo().IsDiscoveryHint) {
        const TempoEdoData::MineHintInfo* const hint = tempoEdo().FindHint(presentSquare());
        // The icons follow one another by distance: 1 step gives ICON_HINT_1, 3 steps ICON_HINT_1
        // + 2. A square without a hint yields an empty list and so no line.
        for (const int steps : hint ? hint->Hint : std::vector<int>())
            add(ItemType::ICON_HINT_1 + steps - 1, found(Terms::TEMPOEDO_HINT_ITEM_NAME));
    } else if (tempoEdo().IsDiscoveryMine) {
        add(ItemType::ICON_MINE,
            found(Terms::TEMPOEDO_MINE_ITEM_NAME)
                + newSquareText(Common::RESEARCH_CHANGE_SQUARE_TEXT, Common::RESEARCH_INTERRUPT_TILE_PROGRESS_NAME));
    } else {
        add(0, Terms::TEMPOEDO_ITEM_NOT_FOUND_TEXT);
    }
}

std::string ResultTempoEdo::newSquareText(const TermKey& inWords, const std::string& inBeginning) const
{
    // An empty name drops both sentences, so callers can append the result without a test.
    const std::string square = getSquareCategoryName(tempoEdo().GetCurrentCategoryId(presentSquare()));
    return square.empty() ? ""
                          : Format(inWords, square) + Format(Common::RESEARCH_RESPAWN_POINT_NOTICE_TEXT, inBeginning);
}

std::string ResultTempoEdo::setMiddleBossMessage(const std::string& inPartyName) const
{
    const bool isKeeper = tempoEdo().IsJustFinishedMineSweepBoss(presentSquare());
    // A checkpoint keeps the usual message, unless the keeper has just fallen there. Without a map
    // the usual one is used too.
    if (!surveyMap() || (tempoEdo().CheckIsInterruptTile() && !isKeeper))
        return ResultResearch::setMiddleBossMessage(inPartyName);
    return Format(Common::RESEARCH_RESULT_CRUSH_BOSS_HEADER, inPartyName)
        + newSquareText(Terms::TEMPOEDO_BOSS_BATTLE_AFTER_CHANGE_SQUARE_TEXT,
                        tempoEdo().GetProgressStatusName(tempoEdo().RespawnProgressStatus));
}

Task<> ResultTempoEdo::commonEffect(CancellationToken inToken) { return tellLastScenes(std::move(inToken)); }

Task<> ResultTempoEdo::playFinalResult(CancellationToken inToken)
{
    return playBossFinalResult("Result/TempoEdoFinalResultContent", inToken);
}

}
