/*
 * Keeps the defeat count from the latest battle reply, which must carry an expansion.
 */
#include "Scripts/Events/Power/PowerData.h"

#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

void PowerData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    BossDefeatCount = inReply.expansion->boss_defeat_count;
}

}
