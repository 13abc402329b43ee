#pragma once

#include "Scripts/Player/SwordRecords/EquipBaseData.h"

namespace Morvek {

// What a slot of a sword holds.
enum class EquipType { None = -1, Soldier, Horse, Amulet, Artifact };

struct ChangeEquipmentConstants {
    static constexpr int HORSE_EQUIP_SLOT = -1; // those of soldiers count from 0
};

// Soldiers or a horse, and the slot that they are meant for.
struct EquipChoice {
    Shared<EquipBaseData> Equip;
    int Slot = 0;
};

}
