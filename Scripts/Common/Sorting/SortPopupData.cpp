/*
 * Holds the table that leads from a sword type's number to the localization key of its name.
 */
#include "Scripts/Common/Sorting/SortPopupData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Sorting/SortEnums.h"

namespace Morvek {

namespace Names = LocalizationKeys::SWORD::TYPE;

// The key is an int because the sort settings keep sword types as ints too. The name for All comes
// from the common keys, not from those of the types.
const std::map<int, TermKey> SortPopupData::SWORD_TYPE_TO_NAME_DIC {
    {int(SortSwordType::All), LocalizationKeys::SWORD::COMMON::SWORD_ALL},
    {int(SortSwordType::Dagger), Names::DAGGER},
    {int(SortSwordType::ShortSword), Names::SHORT_SWORD},
    {int(SortSwordType::Sword), Names::SWORD},
    {int(SortSwordType::LongSword), Names::LONG_SWORD},
    {int(SortSwordType::LargeSword), Names::LARGE_SWORD},
    {int(SortSwordType::Spear), Names::SPEAR},
    {int(SortSwordType::Halberd), Names::HALBERD},
    {int(SortSwordType::Tsurugi), Names::TSURUGI},
};

}
