#pragma once

#include "Scripts/Battle/Records/TurnDataEnemyReplenishment.h"
#include "Scripts/Battle/Records/TurnDataEnsen.h"
#include "Scripts/Battle/Records/TurnDataHakujinsen.h"
#include "Scripts/Battle/Records/TurnDataPreEmptiveAttack.h"
#include "Scripts/Battle/Records/TurnDataWaterBattle.h"

namespace Morvek {

// A whole battle, cut into the turns that the replay shows. Each effect takes its turn out as it is made, so effects
// are made in the order in which they play, and those of close combat while TurnNum names their turn.
class BattleTurnData final : public Counted {
public:
    struct OneOnOneData {
        Shared<SwordStatusData> PlayerSwordStatusData, EnemySwordStatusData;
        bool IsPlayerWin = false;
    };
    // Who else learns what becomes of the members; either may be none.
    struct Listeners {
        ISortieParty* sortie;
        EnemyPartyDic* enemyParty; // of a defensive battle, whose enemies stay from battle to battle
    };
    using HakujinsenList = std::vector<Shared<TurnDataHakujinsen>>;

    // The same record, mapped and as it came. Throws when it contradicts itself.
    BattleTurnData(std::shared_ptr<const Morvek::BattleBattleApi> inBattle, const JsonValue& inJsonData,
                   Listeners inListeners = {});
    // What a story makes up: "player", "enemy" and "battle". Its special swords begin defeated.
    explicit BattleTurnData(const JsonValue& inJsonData);

    // Each takes the first that is left, and throws when there is none.
    Shared<TurnDataPreEmptiveAttack> GetTurnDataPreEmptiveAttack();
    Shared<TurnDataEnsen> GetTurnDataEnsen();
    Shared<TurnDataHakujinsen> GetTurnDataHakujinsen();

    void SetTurnNum(int inTurnNum) { TurnNum = inTurnNum; }
    bool HasTurnDataHakujinsenList() const { return HakujinsenTurnDic.Contains(TurnNum); }
    const HakujinsenList& GetTurnDataHakujinsenList() const { return HakujinsenTurnDic.Get(TurnNum); }

    std::shared_ptr<const Morvek::BattleBattleApi> BattleBattleApi; // none in a story
    int PlayerFormationId = 0, EnemyFormationId = 0;
    std::vector<Shared<TurnDataPreEmptiveAttack>> PreEmptiveAttackTurnList;
    OrderedMap<int, Shared<TurnDataEnsen>> EnsenTurnDic; // by the flag of the kind
    OrderedMap<int, HakujinsenList> HakujinsenTurnDic;   // by turn number, as the next
    OrderedMap<int, Shared<TurnDataEnemyReplenishment>> ReplenishmentTurnDic;
    SwordStatusDic SwordStatusDataDic; // the player's side first; as the battle leaves them
    // Everybody as a phase begins.
    SwordStatusDic SwordStatusDataInitPreEmptiveAttackDic, SwordStatusDataInitEnsenDic,
        SwordStatusDataInitHakujinsenDic;
    std::optional<OneOnOneData> OneOnOneDataClass;
    std::vector<Shared<TurnDataWaterBattle>> WaterBattleTurnDataList;
    std::string BattleVoice; // the file of the opening voice; empty for the usual one
    int TurnNum = 1;

private:
    void addMembers(const ControllerBattle::RPlayerBase& inSide, bool inIsEnemy);
    void changeBonusSkillFatigue(int inSign);
    void readPreEmptiveAttacks(const MemberTable& ioTable, const JsonValue& inAttacks);
    void readVolleys(const MemberTable& ioTable, const JsonValue& inRangedPhase);
    void readCloseCombat(const Listeners& inListeners);
    void readAttacks(const MemberTable& ioTable, const Morvek::BattleBattleApi::RBattle& inTurn);
    void readDuel(const JsonValue& inDuel);
};

}
