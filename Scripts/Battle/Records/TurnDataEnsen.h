#pragma once

#include "Scripts/Battle/Records/TurnDataBase.h"

namespace Morvek {

// Both sides' volleys of one kind of missile. Here AttackerStatusList holds the player's members who are shot at, and
// DefenderStatusList the enemy's.
class TurnDataEnsen final : public TurnDataBase {
public:
    TurnDataEnsen(BattleData::TurnEffectFlag inKind, const MemberTable& ioTable, const JsonValue& inVolleys,
                  const JsonValue& inDeflections);

    // Makes it the last kind, after which the wounds of all are shown.
    void SetupEnsenResultEffect(const MemberTable& ioTable, const JsonValue& inRangedPhase);

    std::vector<DeflectData> PlayerDeflectList, EnemyDeflectList; // by the guard's side, in a random order
    bool IsLastEnsen = false;
    SwordStatusList StatusDataList; // the player's members after the whole phase
    OrderedMap<int, int> StatusDic; // everybody's status then, by serial id

private:
    void addResult(const MemberTable& ioTable, SwordStatusData& ioMember, const JsonValue& inResult, bool inIsSerious);
};

}
