#pragma once

#include "Scripts/Api/Repository/Records/Rows/RParty.h"
#include "Scripts/Common/PlayerState/Sortie/PartyStatusData.h"
#include "Scripts/Common/PlayerState/Sortie/SwordInfo.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// The parties as the sortie screens know them. Their swords come from the player's store whenever somebody asks.
class ConfPartyStatusDataManager {
public:
    // Adds parties or replaces them; the others stay.
    static void SetInfo(const OrderedMap<int, RParty>& inParties);
    static void SetInfo(const OrderedMap<int, RPartyAndResumeFlg>& inParties);
    static void SetInfo(const JsonValue& inParties); // its members are named from 1 on
    static void UpdatePartyInfo(const RParty& inParty);
    static void UpdatePartyInfo(const RPartyAndResumeFlg& inParty);
    static void UpdatePartyInfo(const JsonValue& inParties, int inIndex);

    static const PartyStatusData* GetPartyData(int inPartyNo);
    // One for each slot, a blank one for an empty slot. Nothing for an unknown party.
    static std::vector<Shared<SwordInfo>> GetPartySwordData(int inPartyNo);
    static Shared<SwordInfo> GetPartyCaptainData(int inPartyNo);
};

}
