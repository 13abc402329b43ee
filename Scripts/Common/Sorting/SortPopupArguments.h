#pragma once

#include "Scripts/Common/Sorting/SortEnums.h"

namespace Morvek {

// A whole choice of sorting and filtering, as a value.
template<class TDisplayOrderType, class TOtherSortType>
struct SortPopupArguments {
    std::set<int> SwordTypeHashSet; // SortSwordType
    TDisplayOrderType SortType {};
    SortingOrderEnum SortingOrderType {};
    std::set<TOtherSortType> OtherHashSet;

    bool operator==(const SortPopupArguments&) const = default;
};

using SwordSortSetting = SortPopupArguments<DisplayOrderEnum, OtherSortEnum>;

// The choice of a list of sword cards, which is always in the album's order.
struct SwordCardSortSetting : SwordSortSetting {
    SwordCardSortSetting(std::set<int> inSwordTypes, std::set<OtherSortEnum> inFilters, SortingOrderEnum inDirection)
        : SwordSortSetting {std::move(inSwordTypes), DisplayOrderEnum::AlbumId, inDirection, std::move(inFilters)}
    {
    }
};

// Which toggles of a sort popup are on.
struct SortPopupResetArguments : SortPopupArguments<int, int> {
    static constexpr int NO_SORT_TYPE = -1;

    static SortPopupResetArguments OfSwords(const SwordSortSetting& inSetting);
    static SortPopupResetArguments OfEquipment(std::set<int> inTypes, std::set<int> inRanks); // ranks: OtherHashSet
    static SortPopupResetArguments OfHorses(std::set<int> inTypes);

    std::set<int> EquipTypeArray;
    std::set<int> HorseTypeHashSet;

    bool operator==(const SortPopupResetArguments&) const = default;
};

}
