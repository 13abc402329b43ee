/*
 * Item entries for use in replies. RConsumableEquipment has the same two fields as RItem but is a
 * type of its own, so one is not taken for the other.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

struct RItem {
    int consumable_id = 0;
    int num = 0; // held

    RECORD(RItem, consumable_id, num)
};

struct RSupplyItem {
    int consumable_id = 0;
    int consumable_type = 0;
    int num = 0; // held
    int order = 0;
    bool is_shop = false;

    RECORD(RSupplyItem, consumable_id, consumable_type, num, order, is_shop)
};

struct RConsumableEquipment {
    int consumable_id = 0;
    int num = 0;

    RECORD(RConsumableEquipment, consumable_id, num)
};

}
