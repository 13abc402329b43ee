#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

const EventMaster* EventMasterTable::GetData() { return GetData(PlayerData::Current().EventId); }

int EventMasterTable::GetEventQuestType()
{
    const Row* const row = PlayerData::Current().EventId < 1 ? nullptr : GetData();
    return row ? row->Type : 0;
}

ItemColumn::Items EventMasterTable::GetItem() { return ItemColumn::ReadFrom(GetData()); }

}
