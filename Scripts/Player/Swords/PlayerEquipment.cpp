/*
 * Lists the gauge's parts for VIEW by their field names.
 */
#include "Scripts/Player/Swords/PlayerEquipment.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(PlayerEquipment, BgGreen, BgBlue, BgSilver, BgGold, Meter, SoldierImage, HpNum)

}
