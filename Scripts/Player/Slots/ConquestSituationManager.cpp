/*
 * Keeps what is shown of each travelling party and counts down its time. SetData builds the
 * entries from a server reply, but takes each party's status from PlayerData's SwordPartyData, so
 * the login must have created that store. While polling runs, update walks the store's parties and
 * refreshes the entries with the same number. A party whose time has run out is only counted; its
 * entry changes status when Complete is called.
 */
#include "Scripts/Player/Slots/ConquestSituationManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestPlaces.h"
#include "Scripts/Player/Slots/SlotPolling.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

// update reads through SwordPartyData, which is empty before the login, so the polling mustn't
// outlive a restart.
static const ResetHook s_resetConquests {ResetHook::Moment::Restart, ConquestSituationManager::Stop};

using namespace std::chrono;

static Static<ConquestSituationManager::Parties> s_parties;
static Static<SlotPolling> s_conquestPolling;

static const PartyBaseData& partyOf(PartyNumber inParty)
{
    return PlayerData::Current().SwordPartyData->GetParty(inParty.Place());
}

ConquestSituationManager::ConquestPartyData::ConquestPartyData(PartyNumber inParty, int inFieldId,
                                                               std::optional<DateTime> inFinishedAt)
    : Status(PartyStatusType(partyOf(inParty).PartyStatus)), FinishedAt(inFinishedAt)
{
    // Field 0 leaves both texts empty. Field 7 is in era (7 + 4 - 1) / 4 = 2 at position (7 - 1) %
    // 4 + 1 = 3, which gives "2-3"; field 10002, of the limited era, gives only its position, 2.
    if (inFieldId > 0) {
        const int era = ConquestPlaces::GetCurrentEpisodeFromField(inFieldId);
        FieldId = LocalizeStringUtil::MakeNumeralText(ConquestPlaces::PositionOf(inFieldId));
        if (!ConquestPlaces::IsLimited(era))
            FieldId =
                Format("{}{}{}", ConquestPlaces::EpisodeNumeral(era), LocalizationKeys::COMMON::TEXT::HYPHEN, FieldId);
        const ConquestMaster* const eraRow = ConquestMasterTable::GetData(era);
        const ConquestFieldMaster* const fieldRow = ConquestFieldMasterTable::GetData(inFieldId);
        if (eraRow && fieldRow)
            FieldName = Format("{}  {}", eraRow->Name, fieldRow->FieldName);
    }
    // Gives the remaining time at once instead of at the next poll.
    Update();
}

ConquestSituationManager::ConquestPartyData::ConquestPartyData(PartyNumber inParty, int inFieldId,
                                                               std::string_view inFinishedAt)
    : ConquestPartyData(inParty, inFieldId, ReadFinishTime(inFinishedAt))
{
}

void ConquestSituationManager::ConquestPartyData::Update()
{
    // Cut off at 0, which predicateOfCompleted tests for exactly.
    if (Status != PartyStatusType::Unreleased && FinishedAt)
        RemainingTime = std::max(*FinishedAt - ApptimeManager::Instance()->Now(), milliseconds(0));
}

bool ConquestSituationManager::predicateOfCompleted(const ConquestPartyData& inParty)
{
    return inParty.Status == PartyStatusType::InConquest && inParty.RemainingTime == milliseconds(0);
}

void ConquestSituationManager::SetData(const OrderedMap<int, HomeIndexApi::RSituation::RConquest>& inConquest)
{
    s_parties->Clear();
    for (const auto& [partyNo, conquest] : inConquest)
        s_parties->Set(partyNo, {PartyNumber(partyNo), conquest.field_id, conquest.finished_at});
}

void ConquestSituationManager::SetData(const OrderedMap<int, ControllerConquest::RSummary>& inSummary)
{
    // Replaces only the parties in the summary and leaves the rest. The finish time comes from the
    // store's party, as the status does.
    for (const auto& [partyNo, summary] : inSummary) {
        const PartyNumber party(partyNo);
        s_parties->Set(partyNo, {party, summary.field_id, partyOf(party).FinishedAt});
    }
}

// The entry stays in the map; its new status alone takes it out of the completed count.
void ConquestSituationManager::Complete(PartyNumber inParty) { s_parties->Get(inParty.FromOne()).Complete(); }

int ConquestSituationManager::GetCompletePartyCount()
{
    return int(std::ranges::count_if(*s_parties, [](const auto& party) { return predicateOfCompleted(party.second); }));
}

const ConquestSituationManager::ConquestPartyData* ConquestSituationManager::GetSlotData(PartyNumber inParty)
{
    return s_parties->Find(inParty.FromOne());
}

const ConquestSituationManager::Parties& ConquestSituationManager::GetAllSlotData() { return *s_parties; }

void ConquestSituationManager::Start() { s_conquestPolling->Start(update); }

void ConquestSituationManager::Stop() { s_conquestPolling->Stop(); }

void ConquestSituationManager::update()
{
    for (const Shared<PartyBaseData>& party : PlayerData::Current().SwordPartyData->PartyList) {
        ConquestPartyData* const data = s_parties->Find(party->PartyId);
        // Other statuses aren't copied, so the Waiting set by Complete isn't overwritten from the
        // store. This comes before Update, which skips Unreleased parties.
        if (data && data->Status == PartyStatusType::Unreleased)
            data->Status = PartyStatusType(party->PartyStatus); // a reward may have opened it
        if (data && party->CheckIsConquest())
            data->Update();
    }
}

}
