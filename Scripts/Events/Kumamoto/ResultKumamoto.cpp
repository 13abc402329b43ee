/*
 * Decides which battles of this survey have something of their own to tell, adds their messages
 * and rewards, and starts the final reward and result. The choice rests on what the square was
 * before the battle, because the survey's data may already show what it has become.
 * isConditionEachEvent and addMessageEachEvent both ask foughtCategory for that.
 */
#include "Scripts/Events/Kumamoto/ResultKumamoto.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Events/Kumamoto/QuestMapKumamoto.h"
#include "Scripts/Events/Kumamoto/QuestMapRewardKumamoto.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::EVENT::KUMAMOTO;
namespace Common = LocalizationKeys::EVENT::COMMON;

constexpr int DARK_FIELD = 2;

// Of the fields that end in a castle.
bool isLastArea()
{
    const PlayerData& player = PlayerData::Current();
    return (player.SelectEventFieldId == 3 && player.event_layer_num == 3)
        || (player.SelectEventFieldId == 1 && player.event_layer_num == 4);
}

}

KumamotoData& ResultKumamoto::kumamoto() const { return dynamic_cast<KumamotoData&>(research()); }

int ResultKumamoto::foughtCategory() const
{
    const Shared<QuestMapResearchNew> map = surveyMap();
    // Without a survey map the answer is unreached, which matches no case in addMessageEachEvent.
    return map ? kumamoto().GetFoughtCategoryId(map->CurrentSquareId) : int(BattleData::TILE_UNREACHED);
}

bool ResultKumamoto::isConditionEachEvent() const
{
    static constexpr int NAMED[] {BattleData::TILE_ENEMY_TRIGGER_BOSS, BattleData::TILE_LANTERN,
                                  BattleData::TILE_YAGURA_BOSS};
    const Shared<QuestMapResearchNew> map = surveyMap();
    // Square 3 counts only in the last areas, field 3 with layer 3 and field 1 with layer 4;
    // elsewhere the category alone decides.
    if (Contains(NAMED, foughtCategory())
        || (map && map->CurrentSquareId == KumamotoData::BEFORE_LAST_BOSS && isLastArea()))
        return true;
    // In the earlier result a captain on a square of his own falls like those of other surveys.
    const auto castle = QuestMapScene::Setter<QuestMapKumamoto>();
    // A middle boss counts if there is no QuestResultBase, or if the board no longer has him on
    // the current square.
    return foughtCategory() == BattleData::TILE_MIDDLE_BOSS
        && (!QuestResultBase::Instance()
            || castle->getSquareCategory(castle->CurrentSquareId) != BattleData::TILE_MIDDLE_BOSS);
}

void ResultKumamoto::addMessageEachEvent()
{
    switch (foughtCategory()) {
    case BattleData::TILE_MIDDLE_BOSS:
    case BattleData::TILE_MIDDLE_BOSS_NOT_SAVE:
    case BattleData::TILE_ENEMY_TRIGGER_BOSS:
        // Only the first field names the beaten party; in the others these bosses add no message
        // here.
        if (PlayerData::Current().SelectEventFieldId == 1)
            addMessage(Format(Common::RESEARCH_RESULT_CRUSH_BOSS_HEADER, enemyPartyName()));
        break;
    case BattleData::TILE_LANTERN:
        m_reward->AddRewardItemData(1, ItemType::ICON_LANTERN,
                                    Format(Common::RESEARCH_ITEM_GET_TEXT, Terms::LANTERN.Text()));
        break;
    case BattleData::TILE_YAGURA_BOSS:
        // The text joins three parts: the key, what the square has turned into, and the notice
        // about the respawn point. The second part therefore asks for the current category and not
        // for the one that was fought.
        m_reward->AddRewardItemData(
            1, ItemType::ICON_KEY,
            Terms::KEY_GET_TELOP.Text()
                + Format(Common::RESEARCH_CHANGE_SQUARE_TEXT,
                         getSquareCategoryName(kumamoto().GetCurrentCategoryId(surveyMap()->CurrentSquareId)))
                + Format(Common::RESEARCH_RESPAWN_POINT_NOTICE_TEXT,
                         Common::RESEARCH_INTERRUPT_TILE_PROGRESS_NAME.Text()));
        break;
    }
}

Task<> ResultKumamoto::playFinalReward(CancellationToken inToken)
{
    // The field alone decides on the dark background; whether the survey was won is passed on
    // separately and doesn't change it.
    const bool isDarkRoadEnd = PlayerData::Current().SelectEventFieldId == DARK_FIELD;
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardKumamoto>(
        Make<QuestMapRewardKumamotoData>(m_reward->QuestMapRewardItemDataList, isWin(), isDarkRoadEnd), false, inToken);
}

Task<> ResultKumamoto::commonEffect(CancellationToken inToken) { return tellLastScenes(std::move(inToken)); }

Task<> ResultKumamoto::playFinalResult(CancellationToken inToken)
{
    return playBossFinalResult("Result/KumamotoFinalResultContent", std::move(inToken));
}

}
