/*
 * Supplies the player's own speed setting to battles that don't override it.
 */
#include "Scripts/Player/Sortie/RunningBattle.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(RunningBattle)

const ObservableValue<float>& RunningBattle::GetBattleSpeed() const
{
    return PlayerData::Current().BattleSetting->Speed;
}

}
