#pragma once

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestPlaces.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/ConquestApi.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"

namespace Morvek {

// What the server has said of the destinations: the screen and its two lists each keep what they show.
struct ConquestOverview {
    using Summary = ControllerConquest::RSummary;

    // The last era that the player can choose among the usual ones.
    int LastOpenEpisode() const
    {
        return ConquestPlaces::GetCurrentEpisodeFromField(
            std::clamp(LastOpenField, 0, ConquestFieldMasterTable::GetLastFieldId()));
    }

    // None for a destination that is free.
    Shared<PartyBaseData> PartyAt(int inFieldId) const
    {
        const auto& parties = PlayerData::Current().SwordPartyData->PartyList;
        for (const auto& [partyNo, expedition] : Expeditions) {
            const auto party = Find(parties, expedition.party_no, [](const auto& one) { return one->PartyId; });
            if (expedition.field_id == inFieldId && party)
                return *party;
        }
        return {};
    }

    int LastOpenField = 0;                                           // beyond the last one when all are cleared
    OrderedMap<int, OrderedMap<int, ConquestApi::RFieldId>> Limited; // by era and destination
    std::vector<ControllerConquest::RSeasonRewardList> SeasonRewards;
    OrderedMap<int, Summary> Expeditions; // by party
};

}
