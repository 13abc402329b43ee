#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Sortie/PartyStatusData.h"
#include "Scripts/Player/Sortie/SwordInfo.h"

namespace Morvek {

// The player's parties as the sortie screens know them. Where they are kept, ConfSwordDataManager tells.
class ConfPartyStatusDataManager {
public:
    static void SetInfo(const OrderedMap<int, RParty>& inParties);
    static void SetInfo(const OrderedMap<int, RPartyAndResumeFlg>& inParties);
    static void SetInfo(const JsonValue& inParties) { SetInfo(inParties.To<OrderedMap<int, RParty>>()); }
    static void UpdatePartyInfo(const RParty& inParty);
    static void UpdatePartyInfo(const RPartyAndResumeFlg& inParty);
    static void UpdatePartyInfo(const JsonValue& inParties, int inIndex);

    static Shared<PartyStatusData> GetPartyData(PartyNumber inParty); // none for an unknown party
    // One for each slot, a blank one for an empty slot. Nothing for an unknown party.
    static std::vector<Shared<SwordInfo>> GetPartySwordData(PartyNumber inParty);
    static Shared<SwordInfo> GetPartyCaptainData(PartyNumber inParty);
};

}
