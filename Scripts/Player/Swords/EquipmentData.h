/*
 * Holds no state, only compile-time constants and two static helpers. IsHorse tells a horse from a
 * soldier by its id alone, and GetRarityTypeIndex turns a rarity into its position in
 * RARITY_TYPE_LIST. Types, ranks, slots and rarities are separate numberings, so one number means
 * different things from group to group.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Numbers of soldiers and horses that the screens share.
class EquipmentData {
public:
    static constexpr int ALL_TYPE = 0; // of a filter
    static constexpr int STONE_SOLDIER_TYPE = 1;
    static constexpr int SPEAR_SOLDIER_TYPE = 2;
    static constexpr int LIGHT_INFANTRY_TYPE = 3;
    static constexpr int HEAVY_INFANTRY_TYPE = 4;
    static constexpr int SHIELD_SOLDIER_TYPE = 5;
    static constexpr int LIGHT_CAVALRY_TYPE = 6;
    static constexpr int HEAVY_CAVALRY_TYPE = 7;
    static constexpr int ELITE_SOLDIER_TYPE = 8;
    static constexpr int BOW_SOLDIER_TYPE = 9;
    static constexpr int GUN_SOLDIER_TYPE = 10;
    static constexpr int ETC_SOLDIER_TYPE = 11;
    static constexpr int HORSE_TYPE = 100;

    static constexpr int RANK_BRONZE = 0;
    static constexpr int RANK_SILVER = 1;
    static constexpr int RANK_GOLD = 2;
    // One above the highest rank, so it can size a table indexed by rank.
    static constexpr int RANK_AMOUNT = 3;

    static constexpr int HORSE_BASE_ID = 10000; // some screens take this very id for a horse, too
    // 10001 is a horse, 10000 is not.
    static constexpr bool IsHorse(int inEquipId) { return inEquipId > HORSE_BASE_ID; }
    static constexpr int ENEMY_BASE_ID = 1000;
    static constexpr int EQUIPMENT_PRODUCE_COUNT_PER_PAGE = 10;
    static constexpr int EQUIPMENT_SLOT_HORSE = 4;
    static constexpr int EQUIPMENT_SLOT_ARTIFACT_1 = 1;
    static constexpr int EQUIPMENT_SLOT_ARTIFACT_2 = 2;
    static constexpr int EQUIPMENT_MAX = 5;

    static constexpr int EQUIPMENT_RARITY_1 = 1;
    static constexpr int EQUIPMENT_RARITY_2 = 2;
    static constexpr int EQUIPMENT_RARITY_3 = 3;
    static constexpr std::array<int, 3> RARITY_TYPE_LIST {1, 3, 5};
    // 0 for a rarity that is not in the list.
    static int GetRarityTypeIndex(int inRarity)
    {
        // 1, 3 and 5 give 0, 1 and 2. 2 gives 0, just as 1 does, so the result can't reveal an
        // unlisted rarity.
        const auto found = std::ranges::find(RARITY_TYPE_LIST, inRarity);
        return found == RARITY_TYPE_LIST.end() ? 0 : int(found - RARITY_TYPE_LIST.begin());
    }

    enum class HorseType { All, NumberedHorse, WhiteHorse, BayHorse, BlackHorse, AnniversaryHorse };
};

}
