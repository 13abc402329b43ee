/*
 * Turns the volleys of a reply into target lists and, for the last kind, writes the outcome of the
 * whole ranged phase into the shared member table. The constructor lets each target in the table
 * take its volley and then copies it, so the lists are snapshots while the table moves on.
 * SetupEnsenResultEffect runs over the same table later: it stores everybody's status, and
 * addResult finishes the player's members.
 */
#include "Scripts/Battle/Records/TurnDataEnsen.h"

#include "Engine/Core/Random.h"

namespace Morvek {

namespace {

SwordStatusList readVolleys(const SwordStatusDic& ioMembers, const JsonValue& inVolleys)
{
    SwordStatusList targets;
    for (const auto& [serialId, volley] : inVolleys.Entries()) {
        // The keys of a JSON object are text, so the id is parsed before the lookup.
        SwordStatusData& member = *ioMembers.Get(JsonValue(serialId).Int());
        member.SetupDefenseData(volley);
        targets.push_back(member.Copy());
    }
    return targets;
}

std::vector<DeflectData> readDeflections(const SwordStatusDic& inMembers, const JsonValue& inDeflections)
{
    std::vector<DeflectData> shuffled;
    // Each new one goes in at a random place: with two in the list the offset is 0, 1 or 2, and 2
    // means the end.
    for (const auto& [key, deflection] : inDeflections.Entries())
        shuffled.emplace(shuffled.begin() + Random::Range(0, int(shuffled.size()) + 1), inMembers, deflection);
    return shuffled;
}

}

TurnDataEnsen::TurnDataEnsen(BattleData::TurnEffectFlag inKind, const MemberTable& ioTable, const JsonValue& inVolleys,
                             const JsonValue& inDeflections)
{
    // Tested before readVolleys, so that a reply without deflections throws while the members are
    // still untouched.
    if (inDeflections.IsNull())
        throw JsonException("A volley without its deflections");
    AttackerStatusList = readVolleys(ioTable.members, inVolleys["player"]);
    DefenderStatusList = readVolleys(ioTable.members, inVolleys["enemy"]);
    PlayerDeflectList = readDeflections(ioTable.members, inDeflections["player"]);
    EnemyDeflectList = readDeflections(ioTable.members, inDeflections["enemy"]);
    TurnEffectFlag = inKind;
    if (!PlayerDeflectList.empty() || !EnemyDeflectList.empty())
        TurnEffectFlag |= BattleData::KiwameSword;
}

void TurnDataEnsen::SetupEnsenResultEffect(const MemberTable& ioTable, const JsonValue& inRangedPhase)
{
    IsLastEnsen = true;
    for (const auto& [serialId, member] : ioTable.members) {
        // The results are keyed by side and party order, but "serious" by serial id.
        const JsonValue& result =
            inRangedPhase[member->IsEnemy ? "enemy" : "party"][std::to_string(member->PartyOrder)];
        if (result.IsNull())
            throw JsonException(Format("Volleys without a result for the member {}", serialId));
        StatusDic.Set(serialId, result["battle_status"].Int());
        member->DefenderData.UpdateEnsenStatus(StatusDic.Get(serialId));
        if (!member->IsEnemy)
            addResult(ioTable, *member, result, inRangedPhase["serious"].Contains(std::to_string(serialId)));
    }
}

void TurnDataEnsen::addResult(const MemberTable& ioTable, SwordStatusData& ioMember, const JsonValue& inResult,
                              bool inIsSerious)
{
    const int status = ioMember.DefenderData.Status;
    TurnEffectFlags flags = DefenderData::BreakFlagsOf(status) | scratchOf(status, inResult["is_damage_effect"].Flag());
    if (inIsSerious) {
        flags |= BattleData::Serious;
        ioMember.SetSerious(true);
    }
    applyStatus(ioTable, ioMember, status);
    ioMember.DefenderData.UpdateDefenderData(ioMember, status, flags, inIsSerious ? ioMember.SerialId : 0);
    // Copied before resurrect, so the list keeps the member as the phase left it.
    StatusDataList.push_back(ioMember.Copy());
    resurrect(ioTable, ioMember);
}

}
