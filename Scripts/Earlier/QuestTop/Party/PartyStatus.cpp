/*
 * Fills one party's view: its name, its leader's cell, a status text and a notice for when there
 * is no leader to show. Initialize does all of it in one pass, looking the leader up in the
 * player's own data. The reason picks the texts and inCanSupport the colours; the two are not
 * compared with each other.
 */
#include "Scripts/Earlier/QuestTop/Party/PartyStatus.h"

#include "Engine/Core/Format.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/Numerals.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(PartyStatus, m_partyNameText, m_swordHelper, m_noLeaderNoticeImage, m_noLeaderNoticeFrameImage,
     m_noLeaderNoticeText, m_statusText)

namespace {

namespace CommonTerms = LocalizationKeys::COMMON::TEXT;

constexpr float CANNOT_SUPPORT_SIZE = 14;

// Other and a number outside the enum both end at the sally-ok text after the switch.
const TermKey& statusOf(PartyStatus::ReasonType inReason)
{
    using enum PartyStatus::ReasonType;
    switch (inReason) {
    case PartyNotOpen:
        return CommonTerms::QUEST_REASON_STATUS_NOT_OPEN_PARTY;
    case Expedition:
        return CommonTerms::QUEST_REASON_PARTY_CONQUEST_2LINE;
    case PartyEmpty:
        return CommonTerms::QUEST_REASON_STATUS_PARTY_EMPTY;
    case Repair:
        return CommonTerms::QUEST_REASON_STATUS_REPAIR_2LINE;
    case Leave:
        return CommonTerms::QUEST_REASON_STATUS_ADSENCE_2LINE;
    case Unknown:
        return CommonTerms::QUEST_REASON_STATUS_PARTY_IN_UNKOWN;
    case SeriusInjury:
        return CommonTerms::QUEST_REASON_STATUS_PARTY_IN_INJURY_MEMBER;
    case NotSally:
        return CommonTerms::QUEST_REASON_STATUS_PARTY_IN_NOT_SALLY;
    case Other:
        break;
    }
    return CommonTerms::QUEST_REASON_STATUS_SALLY_OK;
}

// Both the leader's serial id and the sword come from the same store. Initialize takes a null
// result as no leader.
Shared<SwordBaseData> leaderOf(PartyNumber inParty)
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    return store.GetSwordBySerialId(store.GetParty(inParty.Place()).LeaderSerialId());
}

}

Color PartyStatus::m_noLeaderNoticeColor() const { return TextColorData::NORMAL_BLACK; }
Color PartyStatus::m_cannotSupportColor() const { return TextColorData::NORMAL_RED; }

void PartyStatus::Initialize(GameObject& inThumbPrefab, PartyNumber inParty, bool inCanSupport, int inReason)
{
    const auto reason = ReasonType(inReason);
    const bool isNotOpen = reason == ReasonType::PartyNotOpen, isEmpty = reason == ReasonType::PartyEmpty;
    m_swordHelper->SetThumbnailPrefab(inThumbPrefab);
    // A party that is not open or is empty is never looked up. For the other reasons, a leader
    // that isn't found hides the cell but doesn't bring up the notice image.
    const Shared<SwordBaseData> leader = isNotOpen || isEmpty ? nullptr : leaderOf(inParty);
    m_swordHelper->GetGameObject().SetActive(bool(leader));
    if (leader)
        m_swordHelper->ThumbnailClass->SetNewSwordInfo(leader->PartyStatus, *leader);

    m_partyNameText->SetText(Format(inParty.Place() == FIRST_PARTY ? LocalizationKeys::SWORD::TEXT::PARTY_FORMAT_NAME
                                                                   : CommonTerms::PARTY_LEADER_LABEL,
                                    NumeralText(inParty.FromOne())));
    m_statusText->SetText(statusOf(reason));

    m_noLeaderNoticeImage->SetActive(isNotOpen || isEmpty);
    m_noLeaderNoticeText->SetText(isEmpty ? CommonTerms::PARTY_STATUS_EMPTY
                                          : LocalizationKeys::SCENE::HOME::PARTY_STATUS_UNAVAILABLE);
    // Only a party that can't support is restyled below; one that can keeps the colours and font
    // size that it already has.
    if (inCanSupport)
        return;
    // White is fixed for an empty party, so an override of m_noLeaderNoticeColor reaches only the
    // other reasons.
    const Color notice = isEmpty ? TextColorData::NORMAL_WHITE : m_noLeaderNoticeColor();
    m_noLeaderNoticeText->SetColor(notice);
    m_noLeaderNoticeFrameImage->SetColor(notice);
    m_statusText->SetColor(m_cannotSupportColor());
    m_statusText->SetFontSize(CANNOT_SUPPORT_SIZE);
}

}
