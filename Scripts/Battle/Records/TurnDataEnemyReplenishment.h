#pragma once

#include "Scripts/Battle/Records/TurnDataBase.h"

namespace Morvek {

using EnemyPartyDic = OrderedMap<int, RMember>; // by party order

// Enemies that take the places of others as a turn begins.
class TurnDataEnemyReplenishment final : public TurnDataBase {
public:
    using RReplenishments = BattleBattleApi::RBattle::RReplenishments;

    TurnDataEnemyReplenishment(const EnemyPartyDic& inEnemyParty, const RReplenishments& inReplenishments)
        : EnemyPartyDataDic(inEnemyParty), ReplenishmentData(inReplenishments)
    {
    }

    // A place that is only cleared is written as null, and reads as a member without a sword.
    static bool IsMember(const RMember& inEntry) { return inEntry.sword_id != 0; }

    const EnemyPartyDic EnemyPartyDataDic; // before they come
    const RReplenishments ReplenishmentData;
};

}
