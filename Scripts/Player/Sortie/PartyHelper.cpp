/*
 * Decides whether a party may go out, in two ways that share the same small tests. getPartyStatus
 * stops at the first reason it meets, while the PartyStatusResult constructor goes on through its
 * tests and gathers reasons, marked slots and texts. Both look for the player's current secretary
 * and weigh the kind of outing, but only the second takes account of events, restricted swords and
 * fields. A result isn't brought up to date when the swords change later, so it has to be built
 * anew.
 */
#include "Scripts/Player/Sortie/PartyHelper.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/PartyData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"

namespace Morvek {

namespace {

using enum PartyHelper::Outing;
using Outing = PartyHelper::Outing;
using SwordStatus = SwordData::SwordStatusEnum;
using Swords = PartyHelper::Swords;

// Into battle nobody leads who is badly hurt.
bool needsFitLeader(Outing inOuting) { return inOuting == Sortie || inOuting == EarlierSortie || inOuting == Raid; }

bool isAway(int inPartyStatus)
{
    return inPartyStatus == int(PartyStatusType::InConquest) || inPartyStatus == int(PartyStatusType::InQuest);
}

bool isSecretary(const SwordBaseData& inSword) { return inSword.SerialId == PlayerData::Current().secretary_serial_id; }

// A sword under repair is taken care of already.
bool isSeriouslyInjured(const SwordBaseData& inSword)
{
    return inSword.IsSeriousInjury() && inSword.SwordStatus != SwordStatus::Repair;
}

auto hasStatus(SwordStatus inStatus)
{
    return [inStatus](const SwordBaseData& sword) { return sword.SwordStatus == inStatus; };
}

// Looks into the entries without a null test, unlike raiseWhere, so lists with empty slots can't
// be passed here.
bool anyHasStatus(const Swords& inSwords, SwordStatus inStatus)
{
    return std::ranges::any_of(inSwords, [=](const auto& sword) { return sword->SwordStatus == inStatus; });
}

}

// The order of the tests is the order of weight. A party in conquest with a sword under repair
// yields REASON_STATUS_REPAIR, as that test comes before the one for conquest; moving a line
// changes which text the player reads.
int PartyHelper::getPartyStatus(int inPartyStatus, const Swords& inSwords, Outing inOuting)
{
    // front() further down relies on this return for an empty list.
    if (inPartyStatus == int(PartyStatusType::Unreleased) || inSwords.empty())
        return PartyData::REASON_PARTY_EMPTY;
    const auto secretary = FindIf(inSwords, [](const auto& sword) { return isSecretary(*sword); });
    if (secretary && inOuting == Expedition)
        return PartyData::REASON_EXIST_SECRETARY;
    // With a grave wound he joins no sortie from an earlier top. Today's top knows the event, asks for a
    // PartyStatusResult, and lets him go where a sortie costs passes.
    if (secretary && isSeriouslyInjured(**secretary) && inOuting == EarlierSortie)
        return PartyData::REASON_SECRETARY_INJURY;
    // Only the first sword is tested, and not for sparring or an expedition. A badly hurt leader
    // under repair passes here and is caught by the next test.
    if (isSeriouslyInjured(*inSwords.front()) && needsFitLeader(inOuting))
        return PartyData::REASON_LEADER_INJURY;
    if (anyHasStatus(inSwords, SwordStatus::Repair))
        return PartyData::REASON_STATUS_REPAIR;
    if (inPartyStatus == int(PartyStatusType::InConquest))
        return PartyData::REASON_PARTY_CONQUEST;
    if (anyHasStatus(inSwords, SwordStatus::Leave))
        return PartyData::REASON_STATUS_ADSENCE;
    if (inPartyStatus == int(PartyStatusType::InQuest))
        return PartyData::REASON_PARTY_QUEST;
    if (anyHasStatus(inSwords, SwordStatus::Unknown))
        return PartyData::REASON_STATUS_UNKNOWN;
    return anyHasStatus(inSwords, SwordStatus::NotSally) ? PartyData::REASON_STATUS_NOT_SALLY : PartyData::REASON_NONE;
}

bool PartyHelper::IsPartySally(int inPartyStatus, const Swords& inSwords, Outing inOuting)
{
    return getPartyStatus(inPartyStatus, inSwords, inOuting) == PartyData::REASON_NONE;
}

bool PartyHelper::IsExpeditionPartySally(int inPartyStatus, const Swords& inSwords)
{
    return IsPartySally(inPartyStatus, inSwords, Expedition);
}

std::string PartyHelper::GetStatusWarningText(int inPartyStatus, const Swords& inSwords, Outing inOuting)
{
    return getStatusWarningText(getPartyStatus(inPartyStatus, inSwords, inOuting), inOuting);
}

// Only repair and leave are worded by outing. REASON_NONE and REASON_PARTY_EMPTY have no text and
// end in the default.
std::string PartyHelper::getStatusWarningText(int inReason, Outing inOuting)
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    namespace QuestTopTerms = LocalizationKeys::SCENE::QUESTTOP;
    namespace ConquestTerms = LocalizationKeys::SCENE::CONQUEST;
    switch (inReason) {
    case PartyData::REASON_PARTY_CONQUEST:
        return Terms::QUEST_REASON_PARTY_CONQUEST;
    case PartyData::REASON_STATUS_REPAIR:
        return inOuting == Expedition ? ConquestTerms::REASON_STATUS_REPAIR : Terms::QUEST_REASON_STATUS_REPAIR;
    case PartyData::REASON_STATUS_ADSENCE:
        return inOuting == Expedition ? ConquestTerms::REASON_STATUS_ADSENCE : Terms::QUEST_REASON_STATUS_ADSENCE;
    case PartyData::REASON_LEADER_INJURY:
        return QuestTopTerms::REASON_LEADER_INJURY;
    case PartyData::REASON_PARTY_QUEST:
        return Terms::QUEST_REASON_PARTY_QUEST;
    case PartyData::REASON_SECRETARY_INJURY:
        return QuestTopTerms::REASON_SECRETARY_INJURY;
    case PartyData::REASON_EXIST_SECRETARY:
        return ConquestTerms::REASON_PARTY_SECRETARY;
    case PartyData::REASON_STATUS_UNKNOWN:
        return Terms::QUEST_REASON_STATUS_UNKNOWN;
    case PartyData::REASON_STATUS_NOT_SALLY:
        return Terms::QUEST_REASON_STATUS_NOT_SALLY;
    case PartyData::REASON_RESTRICT_SWORD:
        return Terms::QUEST_REASON_RESTRICT_SWORD;
    case PartyData::REASON_PARTY_5TH:
        return Terms::QUEST_REASON_PARTY_5TH;
    case PartyData::REASON_RESTRICT_PARTY_MEMBER:
        return Format(LocalizationKeys::EVENT::COMMON::RESEARCH_QUESTTOP_REASON_MEMBER_LIMIT,
                      PartyData::RESTRICT_MEMBER_COUNT);
    default:
        return {};
    }
}

// Without a sword the answer is false, as it is for a missing party below.
bool PartyHelper::IsPartyUnavailable(const SwordBaseData* inSword) { return inSword && isAway(inSword->PartyStatus); }

bool PartyHelper::IsPartyUnavailable(const PartyBaseData* inParty) { return inParty && isAway(inParty->PartyStatus); }

PartyHelper::PartyStatusResult::PartyStatusResult(int inPartyStatus, const Swords& inSlots,
                                                  const std::vector<int>& inRestrictSwordIds, bool inIsEvent,
                                                  int inFieldNo, Outing inOuting)
{
    const auto memberCount = std::ranges::count_if(inSlots, [](const auto& sword) { return bool(sword); });
    // A party whose first slot is empty counts as empty, even with swords behind it, so the tests
    // below can rely on a leader. An empty list stops at the count, before front() is called. No
    // further reason is looked for, and no text is added.
    if (inPartyStatus == int(PartyStatusType::Unreleased) || memberCount == 0 || !inSlots.front()) {
        raise(PartyData::REASON_PARTY_EMPTY);
        return;
    }
    // Outside an event, the tests below work with NONE_TYPE and not with whatever event is
    // current.
    const int eventType = inIsEvent ? EventMasterTable::GetEventQuestType() : EventConst::NONE_TYPE;
    // An expedition bars the secretary whatever his health, a sortie only in a research event.
    // Raids and sparring don't raise this.
    if (inOuting == Expedition || (inOuting == Sortie && EventConst::GetIsResearchEvent(eventType)))
        raiseWhere(PartyData::REASON_EXIST_SECRETARY, inSlots, isSecretary);
    // A secretary under repair isn't reported here but by the repair test. One who leads with a
    // grave wound can bring two reasons, this and the leader's, and both mark slot 0.
    if ((inOuting == Sortie || inOuting == EarlierSortie) && !EventConst::IsTegataEvent(eventType))
        raiseWhere(PartyData::REASON_SECRETARY_INJURY, inSlots,
                   [](const SwordBaseData& sword) { return isSecretary(sword) && isSeriouslyInjured(sword); });
    // The list of one keeps the other wounded out, and its index 0 is also the leader's place in
    // SwordStatusArray.
    if (needsFitLeader(inOuting))
        raiseWhere(PartyData::REASON_LEADER_INJURY, {inSlots.front()}, isSeriouslyInjured);
    raiseWhere(PartyData::REASON_STATUS_REPAIR, inSlots, hasStatus(SwordStatus::Repair));
    if (inPartyStatus == int(PartyStatusType::InConquest))
        raise(PartyData::REASON_PARTY_CONQUEST);
    raiseWhere(PartyData::REASON_STATUS_ADSENCE, inSlots, hasStatus(SwordStatus::Leave));
    if (inPartyStatus == int(PartyStatusType::InQuest))
        raise(PartyData::REASON_PARTY_QUEST);
    raiseWhere(PartyData::REASON_RESTRICT_SWORD, inSlots,
               [&](const SwordBaseData& sword) { return Contains(inRestrictSwordIds, sword.SwordId); });
    // One sword of the fifth party is enough. The reason concerns the party as a whole, so no slot
    // is marked.
    if (EventConst::IsMultiPartyBattleEvent(eventType) && std::ranges::any_of(inSlots, [](const auto& sword) {
            return sword && sword->Party() == PartyData::PARTY_5TH_ID;
        }))
        raise(PartyData::REASON_PARTY_5TH);
    raiseWhere(PartyData::REASON_STATUS_UNKNOWN, inSlots, hasStatus(SwordStatus::Unknown));
    raiseWhere(PartyData::REASON_STATUS_NOT_SALLY, inSlots, hasStatus(SwordStatus::NotSally));
    const bool isJoinedOnTheWay =
        EventConst::Traits(eventType).Members == EventTraits::Party::Joined && !inRestrictSwordIds.empty();
    // Up to and including that field, the number of filled slots has to match exactly: one sword
    // too many bars the party just as one too few does. Without restricted swords the limit
    // doesn't apply.
    if (isJoinedOnTheWay && inFieldNo <= PartyData::RESTRICT_FIELD_ID
        && memberCount != PartyData::RESTRICT_MEMBER_COUNT)
        raise(PartyData::REASON_RESTRICT_PARTY_MEMBER);

    // Comes last, so that each text has the same index as its reason.
    for (const int reason : m_partyStatusList)
        StatusResultTextList.push_back(getStatusWarningText(reason, inOuting));
}

bool PartyHelper::PartyStatusResult::IsConquestPartySally() const
{
    return IsPartySally() || Contains(m_partyStatusList, PartyData::REASON_LEADER_INJURY);
}

// Marks the slots of all swords that pass the test.
void PartyHelper::PartyStatusResult::raiseWhere(int inReason, const Swords& inSlots, const Test& inTest)
{
    // Several swords may be to blame, but the reason is listed once: with repairs in slots 1 and
    // 4, both are marked and one REASON_STATUS_REPAIR is added.
    bool isRaised = false;
    for (size_t slot = 0; slot < inSlots.size(); ++slot) {
        // Empty slots are passed over first, as the test takes a reference to a sword.
        if (!inSlots[slot] || !inTest(*inSlots[slot]))
            continue;
        // Marks from earlier reasons stay, so a mark doesn't tell which reason set it. at() throws
        // for a sword beyond the sixth slot.
        SwordStatusArray.at(slot) = true;
        isRaised = true;
    }
    if (isRaised)
        raise(inReason);
}

}
