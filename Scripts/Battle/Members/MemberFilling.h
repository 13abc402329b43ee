#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Material;
}

namespace Morvek {

class BattleSwordHelper;
class SwordBaseData;
class SwordHelper;
class SwordStatusData;

// What SwordInfoSprite is to the cells of the castle, for members of a battle: the way their records come into their
// views. The sets of SwordInfoSprite must be loaded.
class MemberFilling {
public:
    // As the turn leaves it: health, face, marks and soldiers.
    static void UpdateBattleSwordStatus(BattleSwordHelper& ioView, const SwordStatusData& inMember);
    // A large enemy has a background of its own size. One that isn't loaded changes nothing.
    static void UpdateSwordThumbBackground(SwordHelper& ioView, const SwordStatusData& inMember);
    // On a map, whether the sortie lists the sword as defeated: then all of it has that material, and no fatigue.
    static void SetDeadlyIcon(BattleSwordHelper& ioView, bool inIsDefeated, Ref<Material> inMaterial);
};

}
