#pragma once

#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

class SwordBaseData;
class SwordPartyData;

// The slot of a party for which a sword is being chosen, and who may be offered for it. The chosen sword and the one
// that stands there change places.
struct SwordChoice {
    static constexpr int NONE = -1;

    bool Allows(const SwordBaseData& inCandidate, const SwordPartyData& inStore) const;
    static bool AllowsAsSecretary(const SwordBaseData& inCandidate);

    std::optional<PartyPlace> PartyId;
    int Slot = NONE;
    int SerialId = NONE; // of the sword that stands there
};

}
