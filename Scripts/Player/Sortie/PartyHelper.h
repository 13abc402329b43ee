#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class PartyBaseData;
class SwordBaseData;

// Whether a party may go out, and if not, why. The server checks it again. Reasons are those of PartyData.
class PartyHelper {
public:
    using Swords = std::vector<Shared<SwordBaseData>>;

    // Each has rules of its own for the leader and the secretary.
    enum class Outing {
        Sortie,
        EarlierSortie, // from the earlier quest top
        Raid,
        Sparring,
        Expedition,
    };

    // The weightiest reason, 0 for none: the earlier tops have one line for it. The list holds only the party's swords,
    // its leader first.
    static int getPartyStatus(int inPartyStatus, const Swords& inSwords, Outing inOuting);
    static bool IsPartySally(int inPartyStatus, const Swords& inSwords, Outing inOuting);
    static bool IsExpeditionPartySally(int inPartyStatus, const Swords& inSwords); // an injured leader may go there
    static std::string GetStatusWarningText(int inPartyStatus, const Swords& inSwords, Outing inOuting);
    static std::string getStatusWarningText(int inReason, Outing inOuting);

    static bool IsPartyUnavailable(const SwordBaseData* inSword);
    static bool IsPartyUnavailable(const PartyBaseData* inParty);

    // Every reason that applies, with the slots that are to blame: today's screens list them and mark those swords.
    class PartyStatusResult {
    public:
        // Six slots; an empty one is none.
        PartyStatusResult(int inPartyStatus, const Swords& inSlots, const std::vector<int>& inRestrictSwordIds,
                          bool inIsEvent, int inFieldNo, Outing inOuting);

        bool IsPartySally() const { return m_partyStatusList.empty(); }
        bool IsConquestPartySally() const;

        std::vector<int> m_partyStatusList; // in the order in which they were found
        std::array<bool, 6> SwordStatusArray {};
        std::vector<std::string> StatusResultTextList; // one for each reason

    private:
        using Test = std::function<bool(const SwordBaseData&)>;
        void raise(int inReason) { m_partyStatusList.push_back(inReason); }
        void raiseWhere(int inReason, const Swords& inSlots, const Test& inTest);
    };
};

}
