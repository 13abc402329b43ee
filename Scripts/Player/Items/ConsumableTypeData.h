/*
 * Gives names to the numbers in a consumable row's Type column, so that code can compare
 * UserItemData::ItemType() with them.
 */
#pragma once

namespace Morvek {

// What a consumable does: the Type of its row.
struct ConsumableTypeData {
    enum : int {
        RESCUE = 1,
        RESCUE_FULL = 2,
        RECOVERY_FATIGUE = 3,
        VOTIVE_TABLET = 4,
        FINISH = 5,
        CALL_BACK = 6,
        MONEY = 7,
        KIWAME = 8,
        EXPEDITION_FINISH = 9,
        EVENT_HALFWAY = 10,
        EVENT_SALLY = 11,
        SGONKI = 12,
        INSTRUMENT = 13,
        TREASURE_BOX_KEY = 14,
        TREASURE_BOX_INITIALIZATION = 15,
        ACTION_RECOVERY = 16,
        CELLAR_KEY = 17,
        UP_EVENT_LAYER = 18,
        EXCHANGE_POINT = 19,
        DUTY_ITEM = 21,
        EXPERIENCE_BOOST = 22,
        SEASONAL_ITEMS = 23,
        RECOVERY_BURNOUT = 28,
        // ItemType::IsExtension accepts the whole range from here to ADD_EQUIP_EXTENSION, so no
        // other kind of type may get a number between 100 and 103.
        ADD_SWORD_EXTENSION = 100,
        ADD_FORGE_EXTENSION = 101,
        ADD_REPAIR_EXTENSION = 102,
        ADD_EQUIP_EXTENSION = 103,
    };
};

}
