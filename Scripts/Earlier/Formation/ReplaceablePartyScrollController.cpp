/*
 * Applies replies to the records behind the party pager and then shows the pages from them. Each
 * method that redraws does so last, so the page is built from the changed records. A change of
 * secretary goes to the player's store alone, without a redraw.
 */
#include "Scripts/Earlier/Formation/ReplaceablePartyScrollController.h"

#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(ReplaceablePartyScrollController, m_partySwordPagePrefab, m_partySwordPanelPrefab)

void ReplaceablePartyScrollController::UpdatePage(int inPageIndex)
{
    // Counted anew on each call, since the statuses of the parties can change; the amount is set
    // before the page is turned.
    m_setupClass.SetPageAmount(getPartyPageAmount(m_partyList));
    m_setupClass.UpdatePage(inPageIndex);
}

void ReplaceablePartyScrollController::UpdateArrowStatus(bool inIsShown) { CellParts::Show(m_arrowTrans, inIsShown); }

void ReplaceablePartyScrollController::UpdateParty(const Parties& inParties)
{
    PlayerData::Current().SwordPartyData->UpdateData(inParties, {});
    for (const auto& [key, party] : inParties)
        setupPerPartyData(party, PartyNumber(party.party_no));
    // setupSwordPartyData leaves a sword without an entry in m_partyDict untouched, so the former
    // place has to be wiped first.
    for (const Shared<SwordBaseData>& sword : m_swordList) {
        sword->ClearPartyData();
        setupSwordPartyData(*sword);
    }
    UpdatePage(-1);
}

void ReplaceablePartyScrollController::UpdateParty(const JsonValue& inParties)
{
    Parties parties;
    for (const auto& [partyNo, party] : JsonUtil::ToNumbered(inParties))
        parties[partyNo] = party.To<RParty>();
    UpdateParty(parties);
}

void ReplaceablePartyScrollController::UpdateMultipleEquipSwordData(const JsonValue& inReply)
{
    for (const auto& [number, sword] : JsonUtil::ToNumbered(inReply[TYPE_SWORD]))
        setupSingleSword(sword);
    // One redraw after the last sword, rather than one for each.
    UpdatePage(-1);
}

void ReplaceablePartyScrollController::UpdateSecretaryInformation(const SwordSecretaryApi& inReply)
{
    PlayerData::Current().SetSecretaryApi(inReply);
}

Shared<SwordBaseData> ReplaceablePartyScrollController::GetMainLeader() const
{
    // Empty when the leader isn't among the pager's swords; at(0) throws when there are no
    // parties.
    return GetSwordBySerialId(m_partyList.at(0)->LeaderSerialId());
}

int ReplaceablePartyScrollController::GetPartySlotBySword(const SwordBaseData& inSword) const
{
    const std::optional<PartyPlace> party = inSword.Party();
    if (!party)
        return -1;
    const PartyBaseData::Slots& slots = m_partyList.at(size_t(party->FromZero()))->SlotSerialIdArray;
    // With slots {5, 9, 7}, a sword of serial id 9 gives 1.
    const auto found = std::ranges::find(slots, inSword.SerialId);
    return found == slots.end() ? -1 : int(found - slots.begin());
}

int ReplaceablePartyScrollController::getPartyPageAmount(const std::vector<Shared<PartyBaseData>>& inParties) const
{
    // Statuses 1, 2, 0 and 0 give two pages.
    return int(std::ranges::count_if(inParties, [](const auto& party) { return party->PartyStatus > 0; }));
}

}
