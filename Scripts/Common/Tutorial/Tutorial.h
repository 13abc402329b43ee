#pragma once

#include "Scripts/Common/Engine.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// How far the player has come in the main tutorial.
class Tutorial {
public:
    enum class Step {
        None,
        Name,
        CastleName,
        FavoriteSword,
        ForgeStart,
        ForgeEnd,
        Party,
        Battle,
        RepairStart,
        RepairEnd,
        RepairFast,
        EquipForge,
        Equip,
        Omamori,
        Summary,
    };

    static bool HasNoProgress();
    static bool IsCompletedTo(Step inStep);
    static void Reach(int inStep);                                       // a reply says so; never back
    static void ApplyTutorialStepToPlayerData(const JsonValue& inReply); // unless its step is unknown
};

}
