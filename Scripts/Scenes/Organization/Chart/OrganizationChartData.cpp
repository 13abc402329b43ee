/*
 * Turns the server's index reply, the player's data and the master tables into plain values for
 * the profile page. The constructor fills them in one pass, and UpdateSecretaryData can be called
 * again later when the secretary changes. In the sword counts, what the player has comes from the
 * reply and the totals from the released swords in the tables. Icons are made from a sword id or,
 * for owned swords, from a serial id that is first resolved to one.
 */
#include "Scripts/Scenes/Organization/Chart/OrganizationChartData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

namespace {

using SwordIconData = OrganizationChartData::SwordIconData;

// None for a sword that the tables lack, which they have reported.
SwordIconData iconOf(const SwordMaster* inSword)
{
    if (!inSword)
        return {.Id = SwordIconData::NO_LEADER};
    return {inSword->SwordId, std::string(inSword->Name), inSword->Rarity, inSword->IsKiwame()};
}

// An upgraded sword has no portrait of its own.
SwordIconData iconOfOwned(int inSerialId)
{
    // The serial id must belong to a sword in the player's own list. The icon needs the kind of
    // sword, so the serial id is exchanged for a sword id first.
    const SwordMaster* const row =
        SwordMasterTable::GetData(PlayerData::Current().SwordPartyData->GetSwordBySerialId(inSerialId)->SwordId);
    SwordIconData icon = iconOf(row);
    // Only the id is replaced. A row with SwordId 12 and BaseId 11 shows the portrait of 11 but
    // keeps the name and rarity of 12.
    if (row && row->IsToku())
        icon.Id = row->BaseId;
    return icon;
}

// The text speaks of the number owned alone: with 5 of 90 it is made from the 5.
PossessionData swordsOf(int inPossession, std::ptrdiff_t inTotal)
{
    return {inPossession, int(inTotal),
            LocalizeStringUtil::ParseTags(LocalizationKeys::COMMON::TEXT::UNIT_SWORD, {inPossession})};
}

}

OrganizationChartData::OrganizationChartData(const OrganizationIndexApi& inReply)
{
    const PlayerData& player = PlayerData::Current();
    const OrganizationIndexApi::RChart& chart = *inReply.chart;
    CastleNameData = {chart.castle, chart.name_change->castle_name->is_change, chart.name_change->castle_name->count};
    UserNameData = {player.UserName, chart.name_change->user_name->is_change, chart.name_change->user_name->count};
    PracticeMessage = chart.introduction;
    UserId = player.UID;
    ServerName = chart.world;
    CreatedAt = chart.CreatedAt().value();
    updateLevelData();
    updateAvailableData(*chart.available);
    updateSwordData(*chart.complete);
    setPossessionSwordData(*inReply.sword);
    FirstSwordData = iconOf(SwordMasterTable::GetData(chart.first_sword_id));
    setChartLeadersData(*inReply.sword);
    UpdateSecretaryData(chart.secretary);
}

void OrganizationChartData::UpdateSecretaryData(int inSerialId) { SecretaryData = iconOfOwned(inSerialId); }

// Counts full spans of 24 hours and not calendar dates, as the cast drops the rest: 47 hours give
// 1 day.
int OrganizationChartData::ElapseDays() const
{
    return int(std::chrono::duration_cast<std::chrono::days>(ApptimeManager::Instance()->Now() - CreatedAt).count());
}

void OrganizationChartData::updateLevelData()
{
    Level = PlayerData::Current().level;
    const LevelMaster& row = Needed(LevelMasterTable::GetData(Level));
    AutomaticResourceRecoveryNum = row.MaxResource;
    // Both numbers are measured from the start of the present level. If it starts at 100 and the
    // next at 250, a player with 180 gets 80 of 150. The highest level has no next row to read, so
    // ExpData is left as it was.
    if (Level < LevelMasterTable::MaxLevel())
        ExpData = {PlayerData::Current().exp - row.Exp, Needed(LevelMasterTable::GetData(Level + 1)).Exp - row.Exp};
}

void OrganizationChartData::updateAvailableData(const OrganizationIndexApi::RChart::RAvailable& inAvailable)
{
    // Each pair is the number held and its limit. The limits for horses and for kinds of artifact
    // are taken from the master tables, the others from the reply.
    Available = {.Sword {inAvailable.sword_num, inAvailable.sword_max},
                 .Equip {inAvailable.equip_num, inAvailable.equip_max},
                 .Horse {inAvailable.horse_num, int(EquipMasterTable::GetHorse().size())},
                 .Party {inAvailable.party_num, inAvailable.party_max},
                 .Forge {inAvailable.forge_slot, inAvailable.forge_max},
                 .RepairSlot {inAvailable.repair_slot, inAvailable.repair_max},
                 .Artifact {inAvailable.artifact_num, inAvailable.artifact_max},
                 .ArtifactType {inAvailable.artifact_unique_num, ArtifactMasterTable::GetMaxCount()}};
}

void OrganizationChartData::updateSwordData(const OrganizationIndexApi::RChart::RComplete& inComplete)
{
    const auto released = SwordMasterTable::GetReleasedPlayerSword();
    // Pairs a count from the reply with the number of released swords of that type, so swords not
    // yet released don't raise the total.
    const auto ofType = [&released](int met, int type) {
        return swordsOf(met, std::ranges::count(released, type, &SwordMaster::Type));
    };
    AllSword = swordsOf(inComplete.sword, std::ssize(released));
    Dagger = ofType(inComplete.dagger, 1);
    Short = ofType(inComplete.short_, 2);
    Sword = ofType(inComplete.normal, 3);
    Long = ofType(inComplete.long_, 4);
    Large = ofType(inComplete.large, 5);
    Spear = ofType(inComplete.spear, 6);
    Halberd = ofType(inComplete.partisan, 7);
    // The type numbers are the tables' own and not consecutive here: 10 comes straight after 7.
    Tsurugi = ofType(inComplete.tsurugi, 10);
}

void OrganizationChartData::setPossessionSwordData(const OrganizationIndexApi::RSword& inOwned)
{
    // Sets, so that copies count once: three swords with the id 5 add one. The totals below count
    // kinds as well, so the two can be compared.
    std::set<int> ubu, kiwame;
    // A symbol other than Kiwame puts the sword among the ubu.
    for (const auto& [serialId, sword] : inOwned.sword)
        (SwordSymbolEnum(sword.symbol) == SwordSymbolEnum::Kiwame ? kiwame : ubu).insert(sword.sword_id);
    const auto released = SwordMasterTable::GetReleasedPlayerSword();
    // Splits the released swords in two without overlap: of 120 with 40 kiwame, 80 are left as the
    // total for ubu.
    const std::ptrdiff_t kiwameTotal = std::ranges::count_if(released, &SwordMaster::IsKiwame);
    UbuSword = swordsOf(int(ubu.size()), std::ssize(released) - kiwameTotal);
    KiwameSword = swordsOf(int(kiwame.size()), kiwameTotal);
}

void OrganizationChartData::setChartLeadersData(const OrganizationIndexApi::RSword& inOwned)
{
    for (int index = 0; index < LEADER_COUNT; ++index) {
        // Parties and slots are keyed from 1 but LeaderData from 0, so the sword in slot 1 of
        // party 1 lands in LeaderData[0].
        const RParty* const party = inOwned.party.Find(index + 1);
        // A party that is absent or has a status below 1 keeps its default entry, while a usable
        // party without a leader is marked NO_LEADER below.
        if (!party || party->status < 1)
            continue;
        const RParty::RSlot* const leader = party->slot.Find(1);
        // Both the slot and its serial id may be missing, and both are tested before the id is
        // read.
        LeaderData[size_t(index)] = leader && leader->serial_id ? iconOfOwned(*leader->serial_id)
                                                                : SwordIconData {.Id = SwordIconData::NO_LEADER};
    }
}

}
