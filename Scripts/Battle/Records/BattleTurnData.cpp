/*
 * Turns a battle's record into the lists of turns that the replay takes out one at a time. Both
 * constructors fill a table of members by serial id, and turns take their losses off the members
 * they are handed, so the phases are read as they follow each other: water, pre-emptive attacks,
 * volleys, close combat, duel. Copies taken before the middle three keep everybody as they stood
 * then. A story brings only close combat and fights it on copies, which leaves its table as it
 * began.
 */
#include "Scripts/Battle/Records/BattleTurnData.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {

// The names are the keys of both the volleys and the deflections, and the flag files the turn in
// EnsenTurnDic. Their order here is the order in which the turns are made.
constexpr std::pair<const char*, BattleData::TurnEffectFlag> MISSILES[] {
    {"bow", BattleData::Arrow}, {"gun", BattleData::Gun}, {"stone", BattleData::Stone}, {"bean", BattleData::Bean}};

// Copying the map alone would share its members, and later hits would then show in a snapshot.
SwordStatusDic copyAll(const SwordStatusDic& inMembers)
{
    SwordStatusDic copies;
    for (const auto& [serialId, member] : inMembers)
        copies.Set(serialId, member->Copy());
    return copies;
}

template<class Turn>
Shared<Turn> takeFirst(std::vector<Shared<Turn>>& ioTurns)
{
    // An empty list throws here, before erase could be handed its end.
    const Shared<Turn> first = ioTurns.at(0);
    ioTurns.erase(ioTurns.begin());
    return first;
}

void replaceEnemies(SwordStatusDic& ioMembers, EnemyPartyDic& ioEnemyParty, const EnemyPartyDic& inNewcomers)
{
    // The key names the place to fill: key 3 first drops the enemy whose party order is 3 from
    // both maps, then lets the newcomer in. One that is no member just leaves the place empty.
    for (const auto& [order, newcomer] : inNewcomers) {
        if (const auto old = Find(ioEnemyParty, order, [](const auto& entry) { return entry.second.party_order; })) {
            ioMembers.Remove(old->second.serial_id);
            ioEnemyParty.Remove(old->first);
        }
        if (!TurnDataEnemyReplenishment::IsMember(newcomer))
            continue;
        ioEnemyParty.Set(order, newcomer);
        ioMembers.Set(newcomer.serial_id, Make<SwordStatusData>(newcomer, true));
    }
}

}

BattleTurnData::BattleTurnData(std::shared_ptr<const Morvek::BattleBattleApi> inBattle, const JsonValue& inJsonData,
                               Listeners inListeners)
    : BattleBattleApi(inBattle), PlayerFormationId(inBattle->player->formation_id),
      EnemyFormationId(inBattle->enemy->formation_id), BattleVoice(inBattle->battle_voice)
{
    addMembers(*inBattle->player, false);
    addMembers(*inBattle->enemy, true);
    const MemberTable table {SwordStatusDataDic, inListeners.sortie};

    // The line-up shows the fatigue from before the skill, and every turn that from after it.
    changeBonusSkillFatigue(-1);
    if (inBattle->water_battle) {
        for (const auto& turn : inBattle->water_battle->turn)
            WaterBattleTurnDataList.push_back(Make<TurnDataWaterBattle>(table, turn));
    }
    if (inJsonData.Contains("preemptive_attack"))
        readPreEmptiveAttacks(table, inJsonData["preemptive_attack"]);
    readVolleys(table, inJsonData["first_atk"]);
    readCloseCombat(inListeners);
    readDuel(inJsonData["one_on_one"]);
    // With an initial fatigue of 50 and a use_fatigue of 10, the copies made above hold 40 and the
    // table ends at 50.
    changeBonusSkillFatigue(+1);
}

BattleTurnData::BattleTurnData(const JsonValue& inJsonData)
{
    addMembers(inJsonData["player"].To<ControllerBattle::RPlayerBase>(), false);
    addMembers(inJsonData["enemy"].To<ControllerBattle::RPlayerBase>(), true);
    SwordStatusDataInitEnsenDic = copyAll(SwordStatusDataDic);
    SwordStatusDataInitHakujinsenDic = copyAll(SwordStatusDataDic);
    // Only this snapshot marks them; the one for the volleys and the table itself keep them as
    // they came.
    for (const auto& [serialId, member] : SwordStatusDataInitHakujinsenDic) {
        if (SwordData::GetIsSpecialSword(member->SwordId))
            member->DefenderData.UpdateDefenderData(*member, BattleData::DEFEATED, BattleData::NONE, 0);
    }
    SwordStatusDic working = copyAll(SwordStatusDataDic);
    for (const auto& turn : inJsonData["battle"].To<std::vector<Morvek::BattleBattleApi::RBattle>>())
        readAttacks({working}, turn);
}

Shared<TurnDataPreEmptiveAttack> BattleTurnData::GetTurnDataPreEmptiveAttack()
{
    return takeFirst(PreEmptiveAttackTurnList);
}

Shared<TurnDataEnsen> BattleTurnData::GetTurnDataEnsen()
{
    // The pair is copied out, so the turn outlives its removal from the map.
    const auto [kind, turn] = EnsenTurnDic.First();
    EnsenTurnDic.Remove(kind);
    return turn;
}

// The list stays filed under TurnNum after its last turn is taken, so HasTurnDataHakujinsenList
// still answers true.
Shared<TurnDataHakujinsen> BattleTurnData::GetTurnDataHakujinsen() { return takeFirst(HakujinsenTurnDic.Get(TurnNum)); }

void BattleTurnData::addMembers(const ControllerBattle::RPlayerBase& inSide, bool inIsEnemy)
{
    for (const auto& [order, member] : inSide.party)
        SwordStatusDataDic.Set(member.serial_id, Make<SwordStatusData>(member, inIsEnemy));
}

void BattleTurnData::changeBonusSkillFatigue(int inSign)
{
    const auto& skill = BattleBattleApi->bonus_exp_skill;
    // Without a skill, or when its user is not in the table, nothing changes.
    if (const Shared<SwordStatusData>* const user = skill ? SwordStatusDataDic.Find(skill->trigger_serial_id) : nullptr)
        (*user)->Fatigue += inSign * skill->use_fatigue;
}

void BattleTurnData::readPreEmptiveAttacks(const MemberTable& ioTable, const JsonValue& inAttacks)
{
    SwordStatusDataInitPreEmptiveAttackDic = copyAll(ioTable.members);
    for (const JsonValue& attack : inAttacks.Elements())
        PreEmptiveAttackTurnList.push_back(Make<TurnDataPreEmptiveAttack>(ioTable, attack));
}

void BattleTurnData::readVolleys(const MemberTable& ioTable, const JsonValue& inRangedPhase)
{
    SwordStatusDataInitEnsenDic = copyAll(ioTable.members);
    for (const auto& [name, kind] : MISSILES) {
        const JsonValue& volleys = inRangedPhase[name];
        // Shots from one side are enough for a turn of that kind.
        if (volleys["player"].Count() > 0 || volleys["enemy"].Count() > 0)
            EnsenTurnDic.Set(int(kind), Make<TurnDataEnsen>(kind, ioTable, volleys, inRangedPhase["deflect"][name]));
    }
    if (!EnsenTurnDic.IsEmpty())
        EnsenTurnDic.Last().second->SetupEnsenResultEffect(ioTable, inRangedPhase);
}

void BattleTurnData::readCloseCombat(const Listeners& inListeners)
{
    // Hits reach SwordStatusDataDic through the shared members, but a replaced enemy is removed
    // only here and stays in that table.
    SwordStatusDic working = SwordStatusDataDic; // the same members; reinforcements join only here
    // The record is const, so without a listener the replacements go into this copy; with one they
    // change the listener's own party.
    EnemyPartyDic ownEnemyParty = BattleBattleApi->enemy->party;
    EnemyPartyDic& enemyParty = inListeners.enemyParty ? *inListeners.enemyParty : ownEnemyParty;
    for (const auto& turn : BattleBattleApi->battle) {
        if (turn.replenishments && !turn.replenishments->party.IsEmpty()) {
            // Made before the swap, while enemyParty still holds those who are leaving.
            ReplenishmentTurnDic.Set(turn.turn_num, Make<TurnDataEnemyReplenishment>(enemyParty, *turn.replenishments));
            replaceEnemies(working, enemyParty, turn.replenishments->party);
        }
        // Taken after the reinforcements of turn 1 have joined, but before its first attack.
        if (turn.turn_num == 1)
            SwordStatusDataInitHakujinsenDic = copyAll(working);
        readAttacks({working, inListeners.sortie}, turn);
    }
}

void BattleTurnData::readAttacks(const MemberTable& ioTable, const Morvek::BattleBattleApi::RBattle& inTurn)
{
    HakujinsenList& attacks = HakujinsenTurnDic.Set(inTurn.turn_num, {});
    for (const RAttack& attack : inTurn.attacks)
        attacks.push_back(Make<TurnDataHakujinsen>(ioTable, attack));
}

void BattleTurnData::readDuel(const JsonValue& inDuel)
{
    if (inDuel.Count() == 0)
        return;
    OneOnOneDataClass = {SwordStatusDataDic.Get(inDuel["player"].Int())->Copy(),
                         SwordStatusDataDic.Get(inDuel["enemy"].Int())->Copy(), inDuel["result"].Int() == 1};
}

}
