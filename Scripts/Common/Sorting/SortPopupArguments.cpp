/*
 * Turns the choices for swords, soldiers and horses into the one form that tells a popup which
 * toggles are on. Each builder fills the sets that its own list uses and leaves the others empty.
 */
#include "Scripts/Common/Sorting/SortPopupArguments.h"

namespace Morvek {

SortPopupResetArguments SortPopupResetArguments::OfSwords(const SwordSortSetting& inSetting)
{
    SortPopupResetArguments arguments;
    arguments.SwordTypeHashSet = inSetting.SwordTypeHashSet;
    arguments.SortType = int(inSetting.SortType);
    arguments.SortingOrderType = inSetting.SortingOrderType;
    // The popup's form holds plain numbers, so each filter is converted by itself.
    for (const OtherSortEnum filter : inSetting.OtherHashSet)
        arguments.OtherHashSet.insert(int(filter));
    return arguments;
}

SortPopupResetArguments SortPopupResetArguments::OfEquipment(std::set<int> inTypes, std::set<int> inRanks)
{
    SortPopupResetArguments arguments;
    // Left alone, SortType would be 0 instead of saying that no order is chosen.
    arguments.SortType = NO_SORT_TYPE;
    arguments.EquipTypeArray = std::move(inTypes);
    arguments.OtherHashSet = std::move(inRanks);
    return arguments;
}

SortPopupResetArguments SortPopupResetArguments::OfHorses(std::set<int> inTypes)
{
    SortPopupResetArguments arguments;
    arguments.SortType = NO_SORT_TYPE;
    arguments.HorseTypeHashSet = std::move(inTypes);
    return arguments;
}

}
