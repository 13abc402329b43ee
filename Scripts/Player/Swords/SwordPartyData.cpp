/*
 * Merges replies and battle results into the lists of swords, equipment, parties and artifacts.
 * Objects already known by their id are updated in place, so whoever holds one sees the new
 * values, and others are added. Parties go in before swords, because a sword's party, status and
 * slot are read from the party lists. A full UpdateData sends its notice once everything is
 * merged; the battle and fatigue updates send none. A party's return from a quest is remembered
 * until the lists are cleared.
 */
#include "Scripts/Player/Swords/SwordPartyData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Records/AbstractSwordStoreApi.h"
#include "Scripts/Records/Rows/RBattleSlot.h"

namespace Morvek {

namespace {

// The whole list by serial id, for replies that bring hundreds of items.
template<class T>
std::unordered_map<int, Shared<T>> bySerialId(const std::vector<Shared<T>>& inList)
{
    // Should a serial id occur twice in the list, emplace keeps the first entry.
    std::unordered_map<int, Shared<T>> items;
    for (const Shared<T>& item : inList)
        items.emplace(item->SerialId, item);
    return items;
}

// The base id of the sword that has used the artifact most, and its score. The server lists that one first.
std::pair<int, int> getSwordUsageScore(const RArtifact& inArtifact)
{
    // An artifact that no sword has used gives base id 0 and score 0.
    return inArtifact.usage_score.IsEmpty() ? std::pair(0, 0) : inArtifact.usage_score.First();
}

void mergeBattleEquipment(std::vector<Shared<EquipBaseData>>& ioList, std::optional<int> inSerialId, int inEquipId,
                          int inSoldier)
{
    // A slot with nothing equipped has no serial id.
    if (!inSerialId)
        return;
    if (const Shared<EquipBaseData> equip = FindBySerialId(ioList, *inSerialId))
        equip->UpdateData(*inSerialId, inEquipId, inSoldier);
    else
        ioList.push_back(Make<EquipBaseData>(*inSerialId, inEquipId, inSoldier));
}

}

void SwordPartyData::UpdateData(const OrderedMap<int, RParty>& inPartyApiDic,
                                const OrderedMap<int, RSwordAndEquip>& inSwordApiDic,
                                const OrderedMap<int, REquip>& inEquipApiDic,
                                const OrderedMap<int, RArtifact>& inArtifactApiDic,
                                const std::optional<OrderedMap<int, std::vector<REquipTypeList>>>& inEquipTypeDic,
                                bool inCanClearData, bool inSkipAddToGlobalSwordData)
{
    // A reply without swords normally doesn't clear, or the player would be left with an empty
    // list; inSkipAddToGlobalSwordData lifts that condition.
    const bool isCleared = inCanClearData && (inSkipAddToGlobalSwordData || !inSwordApiDic.IsEmpty());
    if (isCleared)
        ClearData();
    // This has to run before setupPartyData overwrites the old quest status it compares with.
    // After a clear there are no old parties and the flag is down, so it gives false.
    m_hasSortieEnded = HasSortieEnded(inPartyApiDic);

    // Slots may have changed for swords that the reply doesn't name, so every sword held is placed
    // again.
    if (!inPartyApiDic.IsEmpty()) {
        setupPartyData(inPartyApiDic);
        for (const SwordPtr& sword : SwordList)
            setupSwordPartyData(*sword);
    }
    setupSwordData(inSwordApiDic);
    setupEquipmentData(inEquipApiDic, false, true);
    // The secretary's record is renewed only when this reply brings that sword.
    const RSwordAndEquip* const secretary = inSwordApiDic.Find(PlayerData::Current().secretary_serial_id);
    if (secretary && !inSkipAddToGlobalSwordData)
        PlayerData::Current().UpdateSecretary(*secretary);
    // The swords of the same reply are passed along so that each artifact can find its wearer's
    // record.
    setupArtifactData(inArtifactApiDic, inSwordApiDic);
    // No value keeps the old lists, while an empty map replaces them.
    if (inEquipTypeDic)
        EquipTypeDic = *inEquipTypeDic;
    m_updateData.Send(isCleared);
}

void SwordPartyData::UpdateData(const AbstractSwordStoreApi& inReply, bool inCanClearData)
{
    // The return is checked against the parties as they were before this reply. If the clear is
    // held back because no swords came, the flag stays up and a later reply with swords brings it.
    UpdateData(inReply.party, inReply.sword, inReply.equip, inReply.artifact, inReply.equip_type_list,
               inCanClearData || HasSortieEnded(inReply.party));
}

bool SwordPartyData::HasSortieEnded(const OrderedMap<int, RParty>& inParties) const
{
    // A party is back when it was on a quest here and the reply says Waiting; a party that the
    // reply leaves out doesn't count.
    const auto isBack = [&](const Shared<PartyBaseData>& party) {
        const RParty* const record = inParties.Find(party->PartyId);
        return party->CheckIsPartyStatusQuest() && record && record->status == int(PartyStatusType::Waiting);
    };
    return m_hasSortieEnded || std::ranges::any_of(PartyList, isBack);
}

void SwordPartyData::KeepOnly(const OrderedMap<int, REquip>& inEquips)
{
    // The map has to be keyed by serial id, as Contains looks for that and not for the record's
    // own field.
    std::erase_if(EquipList, [&](const Shared<EquipBaseData>& equip) { return !inEquips.Contains(equip->SerialId); });
}

void SwordPartyData::UpdateEquipData(const OrderedMap<int, REquip>& inEquipApiDic, bool inUpdateInitSoldier,
                                     bool inIsNotifyUpdateData)
{
    if (inEquipApiDic.IsEmpty())
        return;
    setupEquipmentData(inEquipApiDic, inUpdateInitSoldier, false);
    if (inIsNotifyUpdateData)
        m_updateData.Send(false);
}

void SwordPartyData::UpdateRecovered(const OrderedMap<int, RParty>& inParties,
                                     const OrderedMap<int, RSwordAndEquip>& inSwords,
                                     const OrderedMap<int, REquip>& inEquips)
{
    // The notice is left to the next call, so listeners hear once, when equipment and swords are
    // both up to date.
    UpdateEquipData(inEquips, true, false);
    UpdateData(inParties, inSwords); // with the equipment, everyone who still stands would count at full strength
}

void SwordPartyData::UpdateData(const OrderedMap<int, RPlayerResultSlot>& inSlots) { mergeBattleSlots(inSlots); }
void SwordPartyData::UpdateData(const OrderedMap<int, REnemyResultSlot>& inSlots) { mergeBattleSlots(inSlots); }
void SwordPartyData::UpdateData(const ControllerBattle::RPlayerBase& inSide) { mergeBattleSlots(inSide.party); }

void SwordPartyData::UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId)
{
    for (const auto& [serialId, fatigue] : inFatigueBySerialId) {
        // Serial ids that aren't in the list are passed over.
        if (const SwordPtr sword = GetSwordBySerialId(serialId))
            sword->SetFatigue(fatigue);
    }
}

void SwordPartyData::OpenParties(int inCount)
{
    for (const Shared<PartyBaseData>& party : PartyList) {
        // With a count of 3, parties 1 to 3 become Waiting, but only those not yet open; one that
        // is out keeps its status. Parties missing from the list aren't created.
        if (party->CheckIsNotOpen() && party->PartyId <= inCount)
            party->PartyStatus = int(PartyStatusType::Waiting);
    }
}

void SwordPartyData::ClearData()
{
    SwordList.clear();
    EquipList.clear();
    PartyList.clear();
    m_artifactDic.Clear();
    EquipTypeDic.Clear();
    m_hasSortieEnded = false;
}

bool SwordPartyData::RemoveSwordBySerialId(int inSerialId)
{
    // An unknown id gives a null pointer, which matches no entry, so the result is false. The
    // party's slots keep the id of a removed sword and then find nobody.
    return std::erase(SwordList, GetSwordBySerialId(inSerialId)) > 0;
}

void SwordPartyData::RemoveEquipmentBySerialId(int inSerialId)
{
    std::erase(EquipList, FindBySerialId(EquipList, inSerialId));
}

SwordPartyData::SwordPtr SwordPartyData::GetSwordBySerialId(int inSerialId) const
{
    return FindBySerialId(SwordList, inSerialId);
}

std::vector<Shared<EquipBaseData>> SwordPartyData::GetEquipmentBySword(const SwordBaseData& inSword) const
{
    std::vector<Shared<EquipBaseData>> worn;
    // The result follows the order of EquipList, not that of the sword's slots.
    std::ranges::copy_if(EquipList, std::back_inserter(worn),
                         [&](const Shared<EquipBaseData>& equip) { return inSword.IsEquipped(equip->SerialId); });
    return worn;
}

std::vector<Shared<ArtifactData>> SwordPartyData::GetArtifactBySword(const SwordBaseData& inSword) const
{
    const Shared<ArtifactData> artifact = GetArtifactBySerialId(inSword.ArtifactSerialId1);
    return artifact ? std::vector {artifact} : std::vector<Shared<ArtifactData>>();
}

Shared<ArtifactData> SwordPartyData::GetArtifactBySerialId(int inSerialId) const
{
    return m_artifactDic.GetOr(inSerialId);
}

std::vector<Shared<ArtifactData>> SwordPartyData::ArtifactList() const
{
    std::vector<Shared<ArtifactData>> artifacts;
    for (const auto& [serialId, artifact] : m_artifactDic)
        artifacts.push_back(artifact);
    return artifacts;
}

// The place is used as an index, so PartyList has to stay in the order of the party ids without
// gaps. A place beyond its end makes at() throw.
PartyBaseData& SwordPartyData::GetParty(PartyPlace inParty) const { return *PartyList.at(size_t(inParty.FromZero())); }

std::vector<SwordPartyData::SwordPtr> SwordPartyData::GetSwordsInPartyByPartyId(PartyPlace inParty,
                                                                                bool inRemoveEmptySlot) const
{
    std::vector<SwordPtr> swords;
    for (const int serialId : GetParty(inParty).SlotSerialIdArray) {
        SwordPtr sword = GetSwordBySerialId(serialId);
        // Kept null entries preserve the slot positions: if the second of three ids isn't found,
        // the result has three entries with null in the middle, or two when empty slots are
        // removed.
        if (sword || !inRemoveEmptySlot)
            swords.push_back(std::move(sword));
    }
    return swords;
}

void SwordPartyData::setupPartyData(const OrderedMap<int, RParty>& inParties)
{
    for (const auto& [partyNo, record] : inParties) {
        // Parties are matched by the map's key; new ones go to the end, so the order of the first
        // reply sets the order that GetParty relies on.
        const auto found = Find(PartyList, partyNo, [](const Shared<PartyBaseData>& party) { return party->PartyId; });
        if (!found)
            PartyList.push_back(Make<PartyBaseData>(record));
        else
            (*found)->UpdateData(record);
    }
}

void SwordPartyData::setupEquipmentData(const OrderedMap<int, REquip>& inEquips, bool inUpdateInitSoldier,
                                        bool inResetValues)
{
    auto known = bySerialId(EquipList);
    for (const auto& [serialId, record] : inEquips) {
        // An unknown id gets a null entry here. Because this is a reference, the assignment below
        // fills the index as well, and a second record with the same id updates that object
        // instead of adding another.
        Shared<EquipBaseData>& equip = known[record.serial_id];
        if (equip)
            equip->UpdateData(record, inUpdateInitSoldier, inResetValues);
        else
            EquipList.push_back(equip = Make<EquipBaseData>(record));
    }
}

void SwordPartyData::setupArtifactData(const OrderedMap<int, RArtifact>& inArtifacts,
                                       const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    for (const auto& [serialId, record] : inArtifacts) {
        const auto [swordBaseId, score] = getSwordUsageScore(record);
        // This is null when the wearer isn't among the swords of this reply.
        const RSwordAndEquip* const wearer = inSwords.Find(record.equip_sword_serial_id);
        if (Shared<ArtifactData>* const artifact = m_artifactDic.Find(serialId))
            (*artifact)->Update(record, wearer, swordBaseId, score);
        else
            m_artifactDic[serialId] = Make<ArtifactData>(record, wearer, swordBaseId, score);
    }
    // Who sets out or comes home is told without what he wears.
    for (const auto& [serialId, artifact] : m_artifactDic) {
        // The artifact holds its own copy of the wearer's record, so a new status has to be
        // carried over. This covers all artifacts held, not only those in the reply.
        std::optional<RSwordAndEquip>& wearer = artifact->EquipSwordData;
        if (const RSwordAndEquip* const record = wearer ? inSwords.Find(wearer->serial_id) : nullptr)
            wearer->status = record->status;
    }
}

// A sword belongs to the first party that lists it.
void SwordPartyData::setupSwordPartyData(SwordBaseData& inSword) const
{
    // Clearing first makes a sword that no party lists any more lose its old place.
    inSword.ClearPartyData();
    for (const Shared<PartyBaseData>& party : PartyList) {
        const auto& slots = party->SlotSerialIdArray;
        const auto slot = std::ranges::find(slots, inSword.SerialId);
        // The slot number counts from 0, so the first entry gives 0.
        if (slot != slots.end())
            return inSword.UpdatePartyData(party->Place(), party->PartyStatus, int(slot - slots.begin()));
    }
}

template<class Source>
void SwordPartyData::setupSwordData(const OrderedMap<int, Source>& inSources)
{
    auto known = bySerialId(SwordList);
    for (const auto& [key, source] : inSources) {
        SwordPtr& sword = known[source.serial_id];
        if (sword)
            sword->UpdateData(source);
        else
            SwordList.push_back(sword = Make<SwordBaseData>(source));
        // Known swords are placed again too, so that their copy of the party's status stays
        // current.
        setupSwordPartyData(*sword);
    }
}

// Player and enemy slots share this, since it relies only on field names that both have. It clears
// nothing and sends no notice.
template<class Slot>
void SwordPartyData::mergeBattleSlots(const OrderedMap<int, Slot>& inSlots)
{
    setupSwordData(inSlots);
    for (const auto& [slotNo, slot] : inSlots) {
        mergeBattleEquipment(EquipList, slot.equip_serial_id1, slot.equip_id1, slot.soldier1);
        mergeBattleEquipment(EquipList, slot.equip_serial_id2, slot.equip_id2, slot.soldier2);
        mergeBattleEquipment(EquipList, slot.equip_serial_id3, slot.equip_id3, slot.soldier3);
        mergeBattleEquipment(EquipList, slot.equip_serial_id4, slot.equip_id4, slot.soldier4);
    }
}

}
