/*
 * Builds the fixed record of a sparrow or egg from a reply.
 */
#include "Scripts/Scenes/Walk/Pins/SparrowData.h"

namespace Morvek {

namespace {

SparrowItemData itemOf(const ControllerWalkSparrow::RSparrow& inSparrow)
{
    // A reply without an item gives one whose type, id and number are all 0.
    return inSparrow.item ? SparrowItemData(*inSparrow.item) : SparrowItemData();
}

}

SparrowData::SparrowData(const ControllerWalkSparrow::RSparrow& inSparrow, std::optional<SparrowItemData> inKeptItem)
    : SparrowId(inSparrow.sparrow_id), Status(inSparrow.sparrow_status), Item(inKeptItem.value_or(itemOf(inSparrow))),
      IsItemCarryover(inSparrow.is_item_carryover)
{
}

}
