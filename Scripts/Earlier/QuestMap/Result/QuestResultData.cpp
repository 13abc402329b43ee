/*
 * Copies a reply into constant fields, so that the panels read one shape whether it came from a
 * battle or a defensive sortie. A missing party is refused here, which is why Slots and PartyIndex
 * can use it unchecked.
 */
#include "Scripts/Earlier/QuestMap/Result/QuestResultData.h"

namespace Morvek {

namespace {

QuestResultData::RPlayer withParty(const Maybe<QuestResultData::RPlayer>& inPlayer)
{
    if (!inPlayer || !inPlayer->party)
        throw std::invalid_argument("A result without the player's party");
    return *inPlayer;
}

// A side that the reply leaves without its fighters can't be shown.
Maybe<QuestResultData::REnemy> ifThere(const Maybe<QuestResultData::REnemy>& inEnemy)
{
    return inEnemy && inEnemy->party ? inEnemy : Maybe<QuestResultData::REnemy>();
}

}

// Player must stay declared before SwordExpPoint, because members are initialized in the order of
// declaration and the points are read from Player.
QuestResultData::QuestResultData(const BattleBattleApi::RResult& inResult)
    : Player(withParty(inResult.player)), Enemy(ifThere(inResult.enemy)), Rank(inResult.rank), Mvp(inResult.mvp),
      GetSwordId(inResult.get_sword_id), Reward(inResult.reward), DropReward(inResult.Drops()),
      EventRewardImageId(inResult.event_reward_image_id), IsNewSword(inResult.is_new_sword),
      IsFirstGetSword(inResult.is_first_get_sword), SwordExpPoint(Player.sword_exp)
{
}

// Enemy, Mvp and the rewards keep their empty defaults. Without a score or its total, the
// experience is 0.
QuestResultData::QuestResultData(const SallyEventReturnApi::RDefensiveBattle::RSettleUp& inSettleUp)
    : Player(withParty(inSettleUp.player)), Rank(inSettleUp.rank),
      SwordExpPoint(inSettleUp.score && inSettleUp.score->total ? inSettleUp.score->total->exp : 0)
{
}

}
