/*
 * Answers questions about the running event by taking the player's current EventId and reading the
 * matching row or its settings.
 */
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

const EventMaster* EventMasterTable::GetData() { return GetData(PlayerData::Current().EventId); }

int EventMasterTable::GetEventQuestType()
{
    // Ids below 1 mean that no event runs, so the lookup is skipped and the type is 0.
    const Row* const row = PlayerData::Current().EventId < 1 ? nullptr : GetData();
    return row ? row->Type : 0;
}

int EventMasterTable::GetSeason()
{
    // The settings are parsed as the Rentaisen column only for events whose look is OfSeason.
    return EventConst::RunningTraits().Appearance == EventTraits::Look::OfSeason
        ? GetSettings<SettingsColumnRentaisen>().season_type
        : 0;
}

ItemColumn::Items EventMasterTable::GetItem() { return ItemColumn::ReadFrom(GetData()); }

}
