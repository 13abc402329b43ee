/*
 * Builds the record of one exchange. The targets of both sides first take their hits in the member
 * table and are copied; only then do the player's members get their new status and a second copy.
 * CreateDamagedStatusList is a separate call that joins the two target lists.
 */
#include "Scripts/Battle/Records/TurnDataWaterBattle.h"

namespace Morvek {

namespace {

SwordStatusList readTargets(const SwordStatusDic& ioMembers,
                            const OrderedMap<int, SwordStatusData::RDefenceUnit>& inUnits)
{
    SwordStatusList targets;
    for (const auto& [serialId, unit] : inUnits) {
        ioMembers.Get(serialId)->SetupDefenseData(unit);
        targets.push_back(ioMembers.Get(serialId)->Copy());
    }
    return targets;
}

Shared<SwordStatusData> copyLeader(const SwordStatusDic& inMembers, bool inIsEnemy)
{
    for (const auto& [serialId, member] : inMembers) {
        if (member->IsEnemy == inIsEnemy && member->PartyOrder == 1)
            return member->Copy();
    }
    // Without a member at party order 1 the side has no leader, and the caller's pointer stays
    // null.
    return nullptr;
}

}

TurnDataWaterBattle::TurnDataWaterBattle(const MemberTable& ioTable, const BattleBattleApi::RWaterBattle::RTurn& inTurn)
    : IsCutin(inTurn.is_cutin)
{
    AttackerStatusList = readTargets(ioTable.members, inTurn.player);
    // Hits on the player's members mean that the enemy shoots, so it is the enemy's leader who is
    // needed.
    if (!AttackerStatusList.empty())
        EnemyLeaderData = copyLeader(ioTable.members, true);
    DefenderStatusList = readTargets(ioTable.members, inTurn.enemy);
    if (!DefenderStatusList.empty())
        PlayerLeaderData = copyLeader(ioTable.members, false);

    for (const auto& [serialId, member] : ioTable.members) {
        if (member->IsEnemy)
            continue;
        // The statuses are keyed by party order, unlike the units above, which go by serial id.
        const auto& [status, isDamageEffect] = inTurn.player_status.Get(member->PartyOrder);
        member->DefenderData.UpdateDefenderData(*member, status, scratchOf(status, isDamageEffect), 0);
        StatusDataList.push_back(member->Copy());
    }
    for (const auto& [key, drop] : inTurn.enemy_drop)
        EnemyDropDict.Set(key, {DropType(drop.soldier1), DropType(drop.soldier2), DropType(drop.soldier3)});
}

// Appends to the list, the player's members first, so it is meant to be called once for each
// record.
void TurnDataWaterBattle::CreateDamagedStatusList()
{
    std::ranges::copy(AttackerStatusList, std::back_inserter(DamagedStatusList));
    std::ranges::copy(DefenderStatusList, std::back_inserter(DamagedStatusList));
}

}
