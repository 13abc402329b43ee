/*
 * Checks the party on show and answers with a warning text and the slots to mask. The event
 * checkers test their own rules first and go on to a QuestTopPartyStatusChecker only when these
 * are met, so one warning comes back at a time. That last checker reads the party from the scroll
 * controller and not from its arguments, so both must mean the same party.
 */
#include "Scripts/Earlier/QuestTop/Party/PartyStatusCheckers.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/Numerals.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

namespace {

namespace EventTerms = LocalizationKeys::EVENT;

// Empty slots are passed over, so inTest always gets a real sword. Matches in slots 0 and 3 give
// {0, 3}.
std::vector<int> slotsWhere(const SwordBaseList& inSwords, const std::function<bool(const SwordBaseData&)>& inTest)
{
    std::vector<int> slots;
    for (size_t i = 0; i < inSwords.size(); ++i) {
        if (inSwords[i] && inTest(*inSwords[i]))
            slots.push_back(int(i));
    }
    return slots;
}

}

PartyStatusCheckResult QuestTopPartyStatusChecker::Validate(PartyPlace, const SwordBaseList&, int) const
{
    const Shared<PartyBaseData> party = m_parties->GetCurrentFullPartyData();
    // An empty result reads as no warning here; checkParty tests for a missing party by itself.
    if (!party)
        return {};
    return {PartyHelper::GetStatusWarningText(party->PartyStatus, m_parties->GetCurrentPartyAliveSwordList(),
                                              m_parties->Outing()),
            {}};
}

PartyStatusCheckResult FirstPartyStatusChecker::Validate(PartyPlace inParty, const SwordBaseList& inSwords,
                                                         int inAliveCount) const
{
    if (inParty != FIRST_PARTY)
        return {Format(m_warning, NumeralText(inParty.Number().FromOne())), {}};
    return m_usualRules.Validate(inParty, inSwords, inAliveCount);
}

EventRaidPartyStatusChecker::EventRaidPartyStatusChecker(QuestTopPartyScrollController& inParties)
    : FirstPartyStatusChecker(inParties, EventTerms::QUESTTOPRAID::IMPOSSIBLE_PARTY)
{
}

EventKunrenPartyStatusChecker::EventKunrenPartyStatusChecker(QuestTopPartyScrollController& inParties)
    : FirstPartyStatusChecker(inParties, EventTerms::COMMON::RESERCH_IMPOSSIBLE_PARTY)
{
}

PartyStatusCheckResult EventResearchPartyStatusChecker::Validate(PartyPlace inParty, const SwordBaseList& inSwords,
                                                                 int inAliveCount) const
{
    const int serialId = PlayerData::Current().secretary_serial_id;
    const auto secretary = FindIf(inSwords, [=](const auto& sword) { return sword && sword->SerialId == serialId; });

    std::vector<int> slots;
    // Other swords with the secretary's SwordId are barred too, but only while the secretary is in
    // the party.
    if (secretary)
        slots = slotsWhere(inSwords, [&](const auto& sword) { return sword.SwordId == (*secretary)->SwordId; });
    const std::vector<int> restricted =
        slotsWhere(inSwords, [this](const auto& sword) { return Contains(m_restrictSwordIdArray, sword.SwordId); });
    // With the secretary in slot 2, the same SwordId in 4 and a restricted sword in 1, slots is
    // {2, 4, 1}. A slot may stand in it twice, as SetRestrictMasks only asks whether it is there.
    slots.insert(slots.end(), restricted.begin(), restricted.end());

    if (secretary)
        return {LocalizationKeys::SCENE::QUESTTOP::REASON_PARTY_SECRETARY, std::move(slots)};
    if (!restricted.empty())
        return {EventTerms::COMMON::WARNING_RESTRICT_SWORD, std::move(slots)};
    // The count must match exactly: if 4 are asked for, 3 and 5 both warn.
    if (m_restrictMemberCount > 0 && inAliveCount != m_restrictMemberCount)
        return {Format(EventTerms::COMMON::RESEARCH_QUESTTOP_REASON_MEMBER_LIMIT, m_restrictMemberCount), {}};
    return m_usualRules.Validate(inParty, inSwords, inAliveCount);
}

}
