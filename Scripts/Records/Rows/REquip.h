#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct REquip {
    int serial_id = 0;
    int equip_id = 0;
    int soldier = 0; // soldiers left

    RECORD(REquip, serial_id, equip_id, soldier)
};

struct REquipTypeList {
    int soldier_type = 0; // from 11 on horses and amulets
    bool is_view = false; // offered for equipping

    RECORD(REquipTypeList, soldier_type, is_view)
};

}
