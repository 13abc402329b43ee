#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Sorties/ConquestApi.h"

namespace Morvek {

// The parties that are on expeditions, by number. While it runs, they follow the game clock.
// Common/Homecoming/Expedition.h brings them home.
class ConquestSituationManager {
public:
    class ConquestPartyData {
    public:
        ConquestPartyData(PartyNumber inParty, int inFieldId, std::optional<DateTime> inFinishedAt);
        ConquestPartyData(PartyNumber inParty, int inFieldId, std::string_view inFinishedAt); // empty for none
        void Update();
        void Complete() { Status = PartyStatusType::Waiting; }

        PartyStatusType Status;
        std::string FieldName; // of the era and of the field
        std::string FieldId;   // as panels write it: "2-3"
        std::optional<DateTime> FinishedAt;
        std::chrono::milliseconds RemainingTime {0}; // never below 0
    };
    using Parties = OrderedMap<int, ConquestPartyData>;

    static void SetData(const OrderedMap<int, HomeIndexApi::RSituation::RConquest>& inConquest); // in place of others
    // The player's store must have the parties of the same reply already.
    static void SetData(const OrderedMap<int, ControllerConquest::RSummary>& inSummary);
    static void Complete(PartyNumber inParty); // throws when the party isn't here

    static bool predicateOfCompleted(const ConquestPartyData& inParty); // still away, and its time has passed
    static bool ExistCompletedParty() { return GetCompletePartyCount() > 0; }
    static int GetCompletePartyCount();
    static const ConquestPartyData* GetSlotData(PartyNumber inParty); // none for a party that is at home
    static const Parties& GetAllSlotData();

    static void Start();
    static void Stop();
    static void Dispose() { Stop(); }

private:
    static void update();
};

}
