#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RItem {
    int consumable_id = 0;
    int num = 0; // held

    RECORD(RItem, consumable_id, num)
};

// Some of an item of any kind: a reward, or a price.
struct RItemAmount {
    int item_type = 0; // an ItemType
    int item_id = 0;
    int item_num = 0;

    RECORD(RItemAmount, item_type, item_id, item_num)
};

struct RConsumable {
    int consumable_type = 0;
    int consumable_id = 0;
    int num = 0; // held

    RECORD(RConsumable, consumable_type, consumable_id, num)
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
