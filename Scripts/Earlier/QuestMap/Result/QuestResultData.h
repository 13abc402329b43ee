#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"

namespace Morvek {

// The outcome of one battle, or of a defensive sortie, as the earlier result reads it.
class QuestResultData final : public Counted {
public:
    using RPlayer = BattleBattleApi::RResult::RPlayer;
    using REnemy = BattleBattleApi::RResult::REnemy;
    using RewardList = std::vector<ControllerSally::RReward>;

    // Both throw for a reply that doesn't tell how the player has come out of it.
    explicit QuestResultData(const BattleBattleApi::RResult& inResult);
    explicit QuestResultData(const SallyEventReturnApi::RDefensiveBattle::RSettleUp& inSettleUp);

    bool HasEnemy() const { return Enemy.has_value(); }
    bool IsLost() const { return Rank == BattleData::Rank::Lose; }
    const OrderedMap<int, RPlayerResultSlot>& Slots() const { return Player.party->slot; }
    PartyPlace PartyIndex() const { return PartyNumber(Player.party->party_no).Place(); }

    const RPlayer Player;
    const Maybe<REnemy> Enemy;
    const BattleData::Rank Rank;
    const int Mvp = 0; // a serial id
    const int GetSwordId = 0;
    const RewardList Reward, DropReward;
    const int EventRewardImageId = 0;
    const bool IsNewSword = false, IsFirstGetSword = false;
    const int SwordExpPoint;
};

}
