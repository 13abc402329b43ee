/*
 * Counts the player's soldiers by kind and keeps the choice of those to dismantle. Reset builds
 * the counts from a reply, while AddEquipList and RemoveSelected adjust them afterwards; all three
 * change the player's store as well and then signal the update. The choice lives in the entries,
 * as IsSelect and SliderPoint, and is turned into serial ids from the store when asked for.
 */
#include "Scripts/Scenes/Produce/ProduceEquipData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Tutorial.h"

namespace Morvek {

static SwordPartyData& store() { return *PlayerData::Current().SwordPartyData; }

void ProduceEquipData::Reset(const ProduceApi& inReply)
{
    // The worn ids must be complete before the pieces are counted, as each piece is looked up
    // among them.
    m_swordEquipSerialIds.clear();
    for (const auto& [serialId, sword] : inReply.sword) {
        for (const std::optional<int>& worn :
             {sword.equip_serial_id1, sword.equip_serial_id2, sword.equip_serial_id3, sword.equip_serial_id4}) {
            if (worn)
                m_swordEquipSerialIds.insert(*worn);
        }
    }
    // Fresh entries replace the old ones, so the choice is lost, and an entry somebody still holds
    // from before no longer follows the counts.
    m_produceEquipItemDataList.clear();
    for (const auto& [serialId, piece] : inReply.equip) {
        ProduceEquipItemData& entry = entryOf(piece.equip_id);
        ++entry.AllNum;
        // The lookup adds 1 or 0: five pieces of a kind, two of them worn, give AllNum 5,
        // SwordEquippedNum 2 and UnusedNum 3.
        entry.SwordEquippedNum += m_swordEquipSerialIds.contains(serialId);
    }
    const bool isTutorial = !Tutorial::IsCompletedTo(Tutorial::Step::EquipForge);
    // The first piece of the reply stands for the one just made; with no pieces, or past that
    // step, it is 0.
    m_tutorialEquipId = isTutorial && !inReply.equip.IsEmpty() ? inReply.equip.First().second.equip_id : 0;

    store().KeepOnly(inReply.equip);
    store().UpdateEquipData(inReply.equip, false, false);
    // Sent once counts and store agree, since listeners may read either. The call from the
    // constructor reaches nobody yet.
    m_equipUpdateSubject.Send();
}

std::vector<Shared<EquipBaseData>> ProduceEquipData::PlayerEquipList()
{
    std::vector<Shared<EquipBaseData>> soldiers;
    std::ranges::copy_if(store().EquipList, std::back_inserter(soldiers),
                         [](const auto& piece) { return piece->EquipId < EquipmentData::HORSE_BASE_ID; });
    return soldiers;
}

bool ProduceEquipData::CanCreate(int inCount)
{
    // All of the batch must fit: with 95 soldiers and a limit of 100, 5 more pass and 10 don't.
    return std::ssize(PlayerEquipList()) + inCount <= PlayerData::Current().MaxEquip;
}

Shared<ProduceEquipItemData> ProduceEquipData::Find(int inEquipId) const
{
    const auto entry = Engine::Find(m_produceEquipItemDataList, inEquipId, &ProduceEquipItemData::EquipId);
    return entry ? *entry : nullptr;
}

// The reference outlives growth of the list, which holds pointers to the entries and not the
// entries themselves.
ProduceEquipItemData& ProduceEquipData::entryOf(int inEquipId)
{
    const Shared<ProduceEquipItemData> entry = Find(inEquipId);
    return entry ? *entry : *m_produceEquipItemDataList.emplace_back(Make<ProduceEquipItemData>(inEquipId));
}

void ProduceEquipData::AddEquipList(std::span<const ProduceContinueApi::REquip> inAttempts)
{
    for (const auto& [equipId, serialId] : inAttempts) {
        // An attempt without a positive serial id made no piece, so it changes neither the counts
        // nor the store.
        if (serialId < 1)
            continue;
        ++entryOf(equipId).AllNum;
        store().AddEquipment(
            Make<EquipBaseData>(serialId, equipId, Needed(EquipMasterTable::GetData(equipId)).Soldier));
    }
    m_equipUpdateSubject.Send();
}

void ProduceEquipData::RemoveSelected()
{
    // The ids are gathered into a list of their own first, so removing pieces doesn't disturb the
    // walk through the store.
    for (const int serialId : GetSelectSerialIdList())
        store().RemoveEquipmentBySerialId(serialId);
    // Needs SliderPoint as the player left it, hence ahead of ResetSelect. With 5 in all, 2 worn
    // and 3 chosen, AllNum falls to 2 and the entry stays.
    for (const Shared<ProduceEquipItemData>& entry : m_produceEquipItemDataList)
        entry->AllNum -= entry->IsSelect ? entry->SliderPoint : 0;
    std::erase_if(m_produceEquipItemDataList, [](const auto& entry) { return entry->AllNum < 1; });
    ResetSelect();
    m_equipUpdateSubject.Send();
}

bool ProduceEquipData::HasSelect() const
{
    return std::ranges::any_of(m_produceEquipItemDataList, &ProduceEquipItemData::IsSelect);
}

std::vector<int> ProduceEquipData::getUnUsedEquipSerialId(int inEquipId, int inCount) const
{
    std::vector<int> serialIds;
    for (const Shared<EquipBaseData>& piece : store().EquipList) {
        // Takes the first free pieces in the store's order and yields fewer than inCount if there
        // aren't enough.
        if (std::ssize(serialIds) < inCount && piece->EquipId == inEquipId
            && !m_swordEquipSerialIds.contains(piece->SerialId))
            serialIds.push_back(piece->SerialId);
    }
    return serialIds;
}

std::vector<int> ProduceEquipData::GetSelectSerialIdList() const
{
    std::vector<int> serialIds;
    for (const Shared<ProduceEquipItemData>& entry : m_produceEquipItemDataList) {
        if (entry->IsSelect)
            std::ranges::copy(getUnUsedEquipSerialId(entry->EquipId, entry->SliderPoint),
                              std::back_inserter(serialIds));
    }
    return serialIds;
}

Recipe ProduceEquipData::GetSelectResourceInfo() const
{
    Recipe total {};
    for (const Shared<ProduceEquipItemData>& entry : m_produceEquipItemDataList) {
        if (!entry->IsSelect)
            continue;
        const EquipMaster& row = Needed(EquipMasterTable::GetData(entry->EquipId));
        // Amounts are per piece: a kind that brings 3 charcoal, with 4 chosen, adds 12 to the
        // first total.
        for (size_t type = 0;
             const int amount : {row.DisposeCharcoal, row.DisposeSteel, row.DisposeCoolant, row.DisposeFile})
            total[type++] += amount * entry->SliderPoint;
    }
    return total;
}

void ProduceEquipData::ResetSelect()
{
    for (const Shared<ProduceEquipItemData>& entry : m_produceEquipItemDataList) {
        entry->SliderPoint = ProduceEquipItemData::DEFAULT_SLIDER_POINT;
        entry->IsSelect = false;
    }
}

}
