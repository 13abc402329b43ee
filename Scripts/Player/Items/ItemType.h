#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// What kinds of things were received: bits.
struct ItemTypeFlag {
    enum : int {
        None = 0,
        Consumables = 1,
        Sword = 2,
        Equip = 4,
        Money = 8,
        Resource = 16,
        Furniture = 32,
        KobanBox = 64,
        SecretaryBgm = 128,
        Instrument = 256,
        SpecialVoice = 512,
        StatusUp = 1024,
        KoshuGold = 2048,
        AddParty = 4096,
        All = 8191,
    };
};

// What a reward is.
class ItemType {
public:
    enum : int {
        CONSUMABLES = 1,
        SWORD = 2,
        EQUIP = 3,
        MONEY = 4,
        RESOURCE = 5,
        FURNITURE = 6,
        KOBAN_BOX = 7,
        SECRETARY_BGM = 8,
        INSTRUMENT = 9,
        SPECIAL_VOICE = 10,
        STATUS_UP = 11,
        DICE = 25,
        LANTERN = 32,
        PARALLEL_PAST_RELEASE = 98,
        KOSHU_GOLD = 99,
        ADD_PARTY = 100,
        ICON_ORB = 101,
        ICON_HINT_1 = 102,
        ICON_HINT_2 = 103,
        ICON_HINT_3 = 104,
        ICON_MINE = 105,
        ICON_KEY = 106,
        ICON_LANTERN = 107,
        HANABI_ITEM_TYPE = 108,
    };

    static int ItemTypeToFlag(int inItemType); // 0 for a type without a flag
    static bool IsKobanBox(int inItemType, int inItemId);
    // Carpenter's tools are used as soon as they come, so that more swords or equipment can be held.
    static bool IsExtension(int inItemType, int inItemId);
};

}
