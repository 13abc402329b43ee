/*
 * Adds the player's current EventId to each lookup, so the same field id can give another row once
 * that event changes.
 */
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

const EventFieldMaster* EventFieldMasterTable::GetData(int inEventFieldId)
{
    return firstOrException({{&Row::EventId, PlayerData::Current().EventId}, {&Row::EventFieldId, inEventFieldId}});
}

std::vector<ItemColumn::Items> EventFieldMasterTable::GetItemList()
{
    // Goes from the rows of the event to their Item texts, and from those to items.
    return ItemColumn::ReadEach(column(&Row::Item, where({{&Row::EventId, PlayerData::Current().EventId}})));
}

ItemColumn::Items EventFieldMasterTable::GetItem(int inEventFieldId)
{
    return ItemColumn::ReadFrom(GetData(inEventFieldId));
}

}
