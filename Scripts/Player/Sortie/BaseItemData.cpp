/*
 * Takes type, id and amount from a row, replacing all three at once.
 */
#include "Scripts/Player/Sortie/BaseItemData.h"

#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

void BaseItemData::UpdateItemData(const RConsumable& inItem)
{
    ConsumableType = inItem.consumable_type;
    ItemId = inItem.consumable_id;
    ItemAmount = inItem.num;
}

}
