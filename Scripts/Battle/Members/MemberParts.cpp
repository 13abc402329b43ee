/*
 * Finds the damage anchors of a soldier row among three separate fields; at() throws for a slot
 * outside 0 to 2, a negative one included.
 */
#include "Scripts/Battle/Members/MemberParts.h"

#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(BattleDamageContent, PlayerDamageGoArray, Soldier1DamageGoArray, Soldier2DamageGoArray, Soldier3DamageGoArray)
VIEW(DamageNumContent, damageNumText)
VIEW(PlayerPCanvas, DamageVoiceObject)

const BattleDamageContent::Anchors& BattleDamageContent::SoldierDamageGoArray(int inSlot) const
{
    return *std::array {&Soldier1DamageGoArray, &Soldier2DamageGoArray, &Soldier3DamageGoArray}.at(size_t(inSlot));
}

}
