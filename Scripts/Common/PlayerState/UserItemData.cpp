/*
 * Looks up an item's master data and uses its limit when adding to the count.
 */
#include "Scripts/Common/PlayerState/UserItemData.h"

#include "Scripts/Common/PlayerState/ItemData.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"

namespace Morvek {

const ConsumableMaster* UserItemData::Master() const
{
    return ItemData::IsInvalidId(ItemId) ? nullptr : ConsumableMasterTable::GetData(ItemId);
}

void UserItemData::AddNum(int inNum)
{
    const ConsumableMaster* const master = Master();
    // With a limit of 99, 95 and 10 more give 99. Without master data there is no limit.
    Num = std::min(Num + inNum, master ? master->LimitNum : std::numeric_limits<int>::max());
}

}
