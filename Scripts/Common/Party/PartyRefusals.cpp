/*
 * Checks a dragged sword or a swap of two parties against a fixed order of rules and gives the
 * term for the first one broken. An empty result means that the move may go on. OfDrag adds the
 * stricter rules of the first party before its general one, while OfSwap looks at both parties as
 * a whole. Both only read their arguments and the current player data, and Tell is the separate
 * step that shows a reason.
 */
#include "Scripts/Common/Party/PartyRefusals.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::COMMON::PARTY;
using Status = SwordData::SwordStatusEnum;

// An empty slot has no status, so null never matches.
bool is(const SwordBaseData* inSword, Status inStatus) { return inSword && inSword->SwordStatus == inStatus; }

std::optional<TermKey> ofDragInFirstParty(SlotMove inSlots, const SwordBaseData& inDragged,
                                          const SwordBaseData* inDropped)
{
    // The leader's slot is tested first, so a move between slots 0 and 5 gives the leader's
    // reason.
    if (PlayerData::Current().IsLastBossBattle && inSlots.Touches(LEADER))
        return Terms::POPUP_DRAG_SWORD_MOVE_LEADER_FIRST_PARTY_TEXT;
    if (PlayerData::Current().IsLastBossBattle && inSlots.Touches(SIXTH_SLOT))
        return Terms::POPUP_DRAG_SWORD_MOVE_SIXTH_SLOT_FIRST_PARTY_TEXT;
    if (!inSlots.Touches(LEADER))
        return {};

    // Finds who will lead after the move. From slot 2 to 0 it is the dragged sword; from 0 to 2 it
    // is the one dropped on, which OfDrag has already made sure is there.
    const SwordBaseData* const newLeader = inSlots.To == LEADER ? &inDragged : inDropped;
    if (is(newLeader, Status::Leave))
        return Terms::POPUP_DRAG_SWORD_MOVE_LEAVE_TEXT;
    if (is(newLeader, Status::Unknown))
        return Terms::POPUP_DRAG_SWORD_MOVE_UNKNOWN_TEXT;
    if (is(newLeader, Status::NotSally))
        return Terms::POPUP_DRAG_SWORD_MOVE_NOT_SALLY_TEXT;
    return {};
}

}

std::optional<TermKey> PartyRefusals::OfDrag(SlotMove inSlots, const SwordBaseData& inDragged,
                                             const SwordBaseData* inDropped)
{
    // Holds in every party, and comes first because the move would leave the party without a
    // leader.
    if (inSlots.From == LEADER && !inDropped)
        return Terms::POPUP_DRAG_SWORD_EXCLUDE_LEADER_TEXT;
    // Passing the first party's rules isn't enough: the quest test below still applies.
    if (inDragged.Party() == FIRST_PARTY) {
        if (const auto refusal = ofDragInFirstParty(inSlots, inDragged, inDropped))
            return refusal;
    }
    if (inDragged.PartyStatus == int(PartyStatusType::InQuest))
        return Terms::POPUP_DRAG_SWORD_MOVE_QUEST_TEXT;
    return {};
}

std::optional<TermKey> PartyRefusals::OfSwap(SlotMove inParties, const SwordPartyData& inStore)
{
    const PartyBaseData& dragged = inStore.GetParty(PartyPlace(inParties.From));
    const PartyBaseData& dropped = inStore.GetParty(PartyPlace(inParties.To));
    const auto eitherHas = [&](Status status) {
        // Serial ids are looked up in the store, and an id that yields no sword simply doesn't
        // match.
        const auto hasIt = [&](int serialId) { return is(inStore.GetSwordBySerialId(serialId).Get(), status); };
        return std::ranges::any_of(dragged.SlotSerialIdArray, hasIt)
            || std::ranges::any_of(dropped.SlotSerialIdArray, hasIt);
    };
    const bool changesFirstParty = inParties.Touches(FIRST_PARTY.FromZero());
    // If the first party is the target, the dragged party moves in and brings its leader;
    // otherwise the other party's leader is taken. From 2 to 0 that is the leader of party 2, and
    // from 0 to 2 again that of party 2. When neither is the first party the value means nothing,
    // so each use is guarded by changesFirstParty.
    const Shared<SwordBaseData> newFirstLeader =
        inStore.GetSwordBySerialId((PartyPlace(inParties.To) == FIRST_PARTY ? dragged : dropped).LeaderSerialId());

    if (changesFirstParty && PlayerData::Current().IsLastBossBattle)
        return Terms::POPUP_DRAG_SWORD_MOVE_LEADER_FIRST_PARTY_TEXT;
    if (changesFirstParty && !newFirstLeader)
        return Terms::POPUP_DRAG_PARTY_MOVE_ABSENT_COMMANDER;
    if (dragged.CheckIsPartyStatusQuest() || dropped.CheckIsPartyStatusQuest())
        return Terms::POPUP_DRAG_SWORD_MOVE_QUEST_TEXT;
    if (dragged.CheckIsConquest() || dropped.CheckIsConquest())
        return Terms::POPUP_DRAG_PARTY_MOVE_EXPEDITION_TEXT;
    // Unlike in OfDrag, these two states bar any member of either party, whichever parties are
    // swapped. Leave, further down, matters only for the new leader of the first party.
    if (eitherHas(Status::Unknown))
        return Terms::POPUP_DRAG_SWORD_MOVE_UNKNOWN_TEXT;
    if (eitherHas(Status::NotSally))
        return Terms::POPUP_DRAG_SWORD_MOVE_NOT_SALLY_TEXT;
    if (changesFirstParty && is(newFirstLeader.Get(), Status::Leave))
        return Terms::POPUP_DRAG_SWORD_MOVE_LEAVE_TEXT;
    return {};
}

void PartyRefusals::Tell(const TermKey& inTitle, const TermKey& inReason, CancellationToken inToken)
{
    // Nobody waits for the popup: the call returns while it is still open.
    CommonPopupManager::Instance()->Create(inTitle, inReason, CommonPopupType::Single, std::move(inToken)).Forget();
}

}
