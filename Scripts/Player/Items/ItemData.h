/*
 * Names the consumable ids that need special treatment and groups some of them for simple
 * membership tests. The tests look only at the id, so the caller must already know that it belongs
 * to a consumable. Rewards of other kinds count their ids separately, which is why
 * ItemType::IsKobanBox checks the type before it uses a list from here. The nested structs hold
 * small sets of numbers that have nothing to do with the ids.
 */
#pragma once

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Consumables that the code knows by their ids.
class ItemData {
public:
    // UserItemData takes this id by default, and its Master() answers null for it without asking
    // the table.
    static constexpr int ID_INVALID = 0;
    // The ids have gaps, 31 is followed by 33 and 187 by 3009, so they can't be walked by counting
    // up.
    static constexpr int ID_AMULET_01 = 1;
    static constexpr int ID_AMULET_02 = 2;
    static constexpr int ID_DUMPL = 3;
    static constexpr int ID_VOTIVE_PICT_01 = 4;
    static constexpr int ID_VOTIVE_PICT_02 = 5;
    static constexpr int ID_VOTIVE_PICT_03 = 6;
    static constexpr int ID_VOTIVE_PICT_04 = 7;
    static constexpr int ID_HELP_BILL = 8;
    static constexpr int ID_RECALL = 9;
    static constexpr int ID_CARPENTER_HOME = 10;
    static constexpr int ID_CARPENTER_FORGE = 11;
    static constexpr int ID_CARPENTER_REPAIR = 12;
    static constexpr int ID_OVAL_S = 13;
    static constexpr int ID_OVAL_M = 14;
    static constexpr int ID_OVAL_L = 15;
    static constexpr int ID_PRODUCE_UP = 16;
    static constexpr int ID_LUNCH_BOX_ = 17;
    static constexpr int LEAVE_ITEM_1 = 18;
    static constexpr int LEAVE_ITEM_2 = 19;
    static constexpr int LEAVE_ITEM_3 = 20;
    static constexpr int ID_EX_PIGEON_ = 21;
    static constexpr int ID_PROVISIONS = 22;
    static constexpr int ID_MEASURE = 23;
    static constexpr int ID_SOGONKI = 24;
    static constexpr int ID_GAKKI_HUE = 25;
    static constexpr int ID_GAKKI_KOTO = 26;
    static constexpr int ID_GAKKI_SYAMISEN = 27;
    static constexpr int ID_GAKKI_TAIKO = 28;
    static constexpr int ID_GAKKI_SUZU = 29;
    static constexpr int ID_SPECIALPASS = 30;
    static constexpr int ID_BOX_KEY = 31;
    static constexpr int ID_INVESTIGATIONTOOL = 33;
    static constexpr int ID_TRIPPLE_POINTS = 34;
    static constexpr int ID_PARTY_RESURRECTION = 35;
    static constexpr int ID_TEGATA_INSTRUMENT = 36;
    static constexpr int ID_SINGLE_DUMPL = 37;
    static constexpr int ID_SALTED_PLUM = 39;
    static constexpr int ID_INVESTIGATIONTOOL_2 = 41;
    static constexpr int ID_CELLAR_KEY2 = 42;
    static constexpr int ID_CELLAR_KEY3 = 43;
    static constexpr int ID_CELLAR_KEY4 = 44;
    static constexpr int ID_TRANSFER = 45;
    static constexpr int ID_CASTLE_MAP_OSAKA = 47;
    static constexpr int ID_TRIPPLE_MEASURE = 50;
    static constexpr int ID_EXTRA_MEASURE = 52;
    static constexpr int ID_EXCHANGE_SEAL = 58;
    static constexpr int ID_BEANS_BILL = 59;
    static constexpr int ID_SETSUBUN_BEANS = 60;
    static constexpr int ID_BOX_INITPASS = 63;
    static constexpr int ID_COMPOST = 68;
    static constexpr int ID_SPECIAL_FERTILIZER = 69;
    static constexpr int ID_COSTUME_TICKET = 112;
    static constexpr int ID_GORGEOUS_LUNCH_BOX = 117;
    static constexpr int ID_RICE_BALL = 175;
    static constexpr int ID_RICE_CAKE = 177;
    static constexpr int ID_ORVANEL_MONAKA = 187;
    static constexpr int ID_ARTIFACT = 3009;
    static constexpr int ID_BURNOUT_POWDER = 3451;
    static constexpr int ID_LANTERN = 6001;
    static constexpr int ID_BINDING_AGENT = 6003;
    static constexpr int ID_GREEN_TEA_LATTE_MACCHIATO = 9015;

    // A number to compare with, not a yes or no, in spite of its prefix.
    static constexpr int IS_KONPEITO_TYPE = 1000;
    static constexpr std::array AMULETS {ID_AMULET_01, ID_AMULET_02};
    // ItemType::IsKobanBox looks here, so a new size of box must be added to this list as well as
    // to the ids.
    static constexpr std::array KOBAN_BOXES {ID_OVAL_S, ID_OVAL_M, ID_OVAL_L};
    // The size is written out: with only three ids the last element would be 0, and ID_INVALID
    // would pass as an item eaten in silence.
    static constexpr std::array<int, 4> NotPlayVoiceItemArray {ID_RICE_BALL, ID_RICE_CAKE, ID_ORVANEL_MONAKA,
                                                               ID_GREEN_TEA_LATTE_MACCHIATO}; // eaten in silence

    static bool IsNotPlayVoiceItem(int inItemId) { return Contains(NotPlayVoiceItemArray, inItemId); }
    static bool IsInvalidId(int inItemId) { return inItemId == ID_INVALID; }
    static bool IsAmulet(int inItemId) { return Contains(AMULETS, inItemId); }

    struct Resources {
        // These overlap with the consumables: 1 is the bill here but ID_AMULET_01 above. Only the
        // ItemType that comes with an id tells them apart.
        static constexpr int ID_BILL = 1;
        static constexpr int ID_CHARCOAL = 2;
        static constexpr int ID_STEEL = 3;
        static constexpr int ID_COOLANT = 4;
        static constexpr int ID_FILE = 5;
    };
    struct EffectType {
        // Each enum sits in a struct of its own, so that NONE can occur in all three without a
        // clash and still convert to int. An unknown item's EffectType() is 0, which equals NONE.
        enum : int { NONE, FATIGUE, HP, EXP, BURNOUT };
    };
    struct EffectRange {
        enum : int { NONE, SINGLE, ALL };
    };
    struct KoshuGold {
        enum : int { NONE, PURCHASE, GOOGLE_PLAY_POINTS };
    };
};

}
