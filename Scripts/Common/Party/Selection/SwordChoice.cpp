/*
 * Tells whether a sword may be put in a party slot or made secretary; party data is read here, not
 * changed. Allows first turns away swords that are locked in place, absent or busy, then works out
 * the base ids both parties would have after the swap. Each of the two results must pass the same
 * test in staysSound. AllowsAsSecretary is a separate question that looks at status alone.
 */
#include "Scripts/Common/Party/Selection/SwordChoice.h"

#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

namespace {

using Status = SwordData::SwordStatusEnum;

constexpr int NONE = SwordChoice::NONE;

// The base ids in a party's slots, once the sword that comes has taken that slot and changed places with the one that
// goes.
std::vector<int> createPartyBaseIdList(const SwordPartyData& inStore, PartyPlace inParty, int inGoing, int inComing,
                                       int inSlot)
{
    std::vector<int> baseIds;
    for (int serialId : inStore.GetParty(inParty).SlotSerialIdArray) {
        // Within one party both ids are met, so they trade places: serial ids {10, 20, 30} with 10
        // going and 30 coming give {30, 20, 10}. The count of ids gathered so far is the index of
        // the present slot, so the target slot is filled even when the id in it does not match.
        if (serialId == inComing)
            serialId = inGoing;
        else if (serialId == inGoing || std::ssize(baseIds) == inSlot)
            serialId = inComing;
        const Shared<SwordBaseData> sword = inStore.GetSwordBySerialId(serialId);
        baseIds.push_back(sword ? sword->BaseId : NONE);
    }
    return baseIds;
}

// No two forms of one sword, and a leader; only a party other than the first may be left empty.
bool staysSound(const SwordPartyData& inStore, std::optional<PartyPlace> inParty, int inGoing, int inComing, int inSlot)
{
    // A side of the swap that belongs to no party has nothing to spoil.
    if (!inParty)
        return true;
    std::vector<int> baseIds = createPartyBaseIdList(inStore, *inParty, inGoing, inComing, inSlot);
    // Read before the empty slots are erased, as erasing moves later ids to the front.
    const bool hasLeader = baseIds.front() != NONE;
    std::erase(baseIds, NONE);
    // The set drops repeats, so base ids {5, 7, 5} leave a set of 2 against a list of 3 and the
    // swap is refused.
    if (std::set(baseIds.begin(), baseIds.end()).size() < baseIds.size())
        return false;
    return hasLeader || (inParty != FIRST_PARTY && baseIds.empty());
}

bool isAbsent(const SwordBaseData& inSword)
{
    const Status status = inSword.SwordStatus;
    return status == Status::Leave || status == Status::Unknown || status == Status::NotSally
        || status == Status::Temporary; // who has joined for a single sortie
}

}

bool SwordChoice::Allows(const SwordBaseData& inCandidate, const SwordPartyData& inStore) const
{
    const Shared<SwordBaseData> present = inStore.GetSwordBySerialId(SerialId);
    // The leader of the first party can't be moved away during the last boss battle, nor in
    // exchange for a sword whose status is Leave, which would then take the lead.
    const bool leadsFirstParty = inCandidate.Party() == FIRST_PARTY && inCandidate.PartySlot == 0;
    if (leadsFirstParty
        && (PlayerData::Current().IsLastBossBattle || (present && present->SwordStatus == Status::Leave)))
        return false;
    if (inCandidate.SerialId == SerialId || isAbsent(inCandidate) || PartyHelper::IsPartyUnavailable(&inCandidate))
        return false;
    // The second call looks at the same swap from the candidate's side, with the going and coming
    // ids reversed.
    return staysSound(inStore, PartyId, SerialId, inCandidate.SerialId, Slot)
        && staysSound(inStore, inCandidate.Party(), inCandidate.SerialId, SerialId, inCandidate.PartySlot);
}

bool SwordChoice::AllowsAsSecretary(const SwordBaseData& inCandidate)
{
    // Without a party status the sword's own status tells whether it is away.
    const bool isOnExpedition = inCandidate.PartyStatus == NONE
        ? inCandidate.SwordStatus == Status::Conquest
        : inCandidate.PartyStatus == int(PartyStatusType::InConquest);
    return inCandidate.SerialId != PlayerData::Current().secretary_serial_id && !isOnExpedition
        && !isAbsent(inCandidate) && inCandidate.SwordStatus != Status::Quest;
}

}
