#pragma once

#include "Scripts/Battle/Records/TurnDataBase.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

// One exchange of water guns. As in a volley, AttackerStatusList holds the player's members who are hit, and
// DefenderStatusList the enemy's.
class TurnDataWaterBattle final : public TurnDataBase {
public:
    enum class DropType { None, EventPoint, BonusPoint };

    TurnDataWaterBattle(const MemberTable& ioTable, const BattleBattleApi::RWaterBattle::RTurn& inTurn);

    static bool CheckIsGetBonusPoint(DropType inType) { return inType == DropType::BonusPoint; }
    void SetIsDamageStaging() { IsDamageStaging = true; }
    void EndEffect() { IsEffectPlaying = false; }
    void SetStartWaterBattleSe(Ref<AudioClip> inClip) { StartWaterBattleSe = inClip; }
    void CreateDamagedStatusList(); // of both sides

    SwordStatusList StatusDataList;                                                 // the player's members afterwards
    OrderedMap<int, std::array<DropType, BattleData::EQUIP_MAX_NUM>> EnemyDropDict; // for each unit of soldiers
    Shared<SwordStatusData> PlayerLeaderData, EnemyLeaderData;                      // of a side that shoots
    bool IsCutin = false;
    bool IsDamageStaging = false;
    bool IsEffectPlaying = true;
    SwordStatusList DamagedStatusList;
    Ref<AudioClip> StartWaterBattleSe;
};

}
