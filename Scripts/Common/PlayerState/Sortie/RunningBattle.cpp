/*
 * Hands out the current player's battle speed setting by reference, so it can be observed.
 */
#include "Scripts/Common/PlayerState/Sortie/RunningBattle.h"

#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

VIEW(RunningBattle)

const ObservableValue<float>& RunningBattle::GetBattleSpeed() const
{
    return PlayerData::Current().BattleSetting->Speed;
}

}
