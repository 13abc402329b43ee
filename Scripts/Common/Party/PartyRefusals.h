#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Common/Party/PartySlot.h"

namespace Morvek {

class SwordPartyData;

// Why something that the player has dragged can't stay where it was dropped: the first reason that applies, or none.
// The two sets of rules look alike, but differ in their order and in whom they guard.
class PartyRefusals {
public:
    // A sword within its party. The slot that it is dropped on may be empty.
    static std::optional<TermKey> OfDrag(SlotMove inSlots, const SwordBaseData& inDragged,
                                         const SwordBaseData* inDropped);
    // Two whole parties.
    static std::optional<TermKey> OfSwap(SlotMove inParties, const SwordPartyData& inStore);

    static void Tell(const TermKey& inTitle, const TermKey& inReason, CancellationToken inToken);
};

}
