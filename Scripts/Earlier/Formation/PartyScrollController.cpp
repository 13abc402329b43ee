/*
 * Keeps the parties from the replies and turns their slots into lists of swords for the pages.
 * Slots hold only serial ids, so each list is built anew from the swords known at that moment.
 * Parties are looked up by their place, or by page as a position in the list, which therefore has
 * to follow the order of the places.
 */
#include "Scripts/Earlier/Formation/PartyScrollController.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

VIEW(PartyScrollController, m_dragAndDropPrefab, m_dragAndDropParentRect, m_dragAndDropCamera)

void PartyScrollController::AddUpdateAction(std::function<void(bool)> inAction)
{
    answer(m_setupClass.GetPageScrollRect().PageChanged(), std::move(inAction));
}

Shared<PartyBaseData> PartyScrollController::GetFullPartyData(PartyPlace inParty) const
{
    const auto found = Find(m_partyList, inParty, [](const auto& party) { return party->Place(); });
    return found ? *found : nullptr;
}

bool PartyScrollController::IsPartySlotAvailable(PartyPlace inParty) const
{
    const Shared<PartyBaseData> party = GetFullPartyData(inParty);
    return party && party->PartyStatus > 0;
}

bool PartyScrollController::IsPartyEmpty(PartyPlace inParty, bool inSkipsLeader) const
{
    const Shared<PartyBaseData> party = GetFullPartyData(inParty);
    // An unknown party counts as empty.
    if (!party)
        return true;
    if (inParty == FIRST_PARTY && !inSkipsLeader)
        return !party->IsSomeoneInParty();
    return party->SlotSerialIdArray == PartyBaseData::Slots {};
}

bool PartyScrollController::IsAnyPartyStatus(int inPartyStatus) const
{
    return std::ranges::any_of(m_partyList, [=](const auto& party) { return party->PartyStatus == inPartyStatus; });
}

SwordBaseList PartyScrollController::GetCurrentPartySwordList() const { return swordsOf(GetCurrentFullPartyData()); }

// Only empty slots are dropped; the health of a sword isn't looked at. Positions in the result no
// longer match slots.
SwordBaseList PartyScrollController::GetCurrentPartyAliveSwordList() const
{
    SwordBaseList swords = GetCurrentPartySwordList();
    std::erase(swords, Shared<SwordBaseData>());
    return swords;
}

Shared<SwordBaseData> PartyScrollController::GetSelectedSwordBySlot(int inSlot) const
{
    return swordsOf(m_partyList.at(size_t(GetCurrentPartyId().FromZero()))).at(size_t(inSlot));
}

SwordBaseList PartyScrollController::getPartyMembersToSetOnPage(int inCurrentPage, int inLastPage,
                                                                int inPageOffset) const
{
    return swordsOf(getPartyData(inCurrentPage, inLastPage, inPageOffset));
}

Shared<PartyBaseData> PartyScrollController::getPartyData(int inCurrentPage, int inLastPage, int inPageOffset) const
{
    const int page = inCurrentPage + inPageOffset;
    // On page 0 an offset of -1 gives page -1, and on last page 3 an offset of 1 gives 4: both
    // have no party. Nor has any page before swords are known.
    if (page < 0 || page > inLastPage || size_t(page) >= m_partyList.size() || m_swordList.empty())
        return {};
    return m_partyList[size_t(page)];
}

void PartyScrollController::clearJsonData(const JsonValue& inData)
{
    SwordScrollController::clearJsonData(inData);
    // A reply without parties leaves the known ones in place.
    if (inData[TYPE_PARTY].Count() > 0)
        m_partyList.clear();
}

void PartyScrollController::setupPerPartyData(const JsonValue& inParty, PartyNumber inNumber)
{
    setupParty(inNumber.Place(), inParty);
}
void PartyScrollController::setupPerPartyData(const RParty& inParty, PartyNumber inNumber)
{
    setupParty(inNumber.Place(), inParty);
}

// The parties must be set up before the swords, as membership is read from their slots. A sword in
// none of them is left unchanged.
void PartyScrollController::setupSwordPartyData(SwordBaseData& ioSword)
{
    for (const Shared<PartyBaseData>& party : m_partyList) {
        if (Contains(party->SlotSerialIdArray, ioSword.SerialId))
            ioSword.UpdatePartyData(party->Place(), party->PartyStatus);
    }
}

// A known party is updated in place, so whoever shares its record sees the new data; an unknown
// one goes to the end of the list.
template<class Source>
void PartyScrollController::setupParty(PartyPlace inParty, const Source& inSource)
{
    if (const Shared<PartyBaseData> party = GetFullPartyData(inParty))
        party->UpdateData(inSource);
    else
        m_partyList.push_back(Make<PartyBaseData>(inSource));
}

SwordBaseList PartyScrollController::swordsOf(const Shared<PartyBaseData>& inParty) const
{
    SwordBaseList swords;
    if (!inParty)
        return swords;
    // Empty slots keep their entry, so that index and slot agree: ids 12, 0, 7 give a sword, null
    // and a sword.
    for (const int serialId : inParty->SlotSerialIdArray)
        swords.push_back(serialId > 0 ? GetSwordBySerialId(serialId) : nullptr);
    return swords;
}

}
