/*
 * Orders soldiers and picks out those whose type and rank are both chosen. Presses change only the
 * preview; applying copies it over the applied setting, which is the one that sorting reads, and
 * cancelling copies the applied setting back. The start setting is filled once in the constructor,
 * and a reset returns both of the others to it.
 */
#include "Scripts/Common/Sorting/SortEquipmentController.h"

#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/SwordRecords/EquipGatheredData.h"
#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

namespace {

// Ids run in triples of bronze, silver and gold.
int rankOf(int inEquipId) { return (inEquipId - 1) % EquipmentData::RANK_AMOUNT; }

}

SortEquipmentController::SortEquipmentController(int inEquipStart, int inEquipRankStart, bool inAddLowerStartRanksToo,
                                                 DisplayEquipOrderEnum inSortType)
    : m_sortType(inSortType)
{
    if (inEquipStart >= 0)
        m_start.types = {inEquipStart};
    m_start.ranks = {inEquipRankStart};
    // With the flag on, a start rank of 2 gives the ranks 0, 1 and 2; without it, only 2.
    for (int rank = 0; inAddLowerStartRanksToo && rank < inEquipRankStart; ++rank)
        m_start.ranks.insert(rank);
    // Has to come last, because it copies m_start into the other two settings.
    onResetSelection();
}

SortPopupResetArguments SortEquipmentController::previewArguments() const
{
    return SortPopupResetArguments::OfEquipment(m_preview.types, m_preview.ranks);
}

SortPopupResetArguments SortEquipmentController::OnPressCancelSort()
{
    m_preview = m_applied;
    return previewArguments();
}

void SortEquipmentController::PutInOrder(Entries& ioEntries, DisplayEquipOrderEnum inSortType)
{
    const int lastOrdinaryId = EquipMasterTable::GetMaxSwordEquipId();
    std::ranges::stable_sort(ioEntries, {}, [&](const Shared<EquipGatheredData>& entry) {
        const int id = entry->EquipId();
        const int rank = id >= 1 && id <= lastOrdinaryId ? rankOf(id) : -1; // limited soldiers come last
        // A gold id such as 6 has rank 2 and the key -2, a bronze one such as 4 the key 0, and a
        // limited soldier the key 1, behind both.
        return std::tuple(-rank, inSortType == DisplayEquipOrderEnum::Priority ? -entry->Priority() : 0, id);
    });
}

SortEquipmentController::Entries SortEquipmentController::Sort(Entries& ioEntries) const
{
    PutInOrder(ioEntries, m_sortType);
    Entries kept;
    for (const Shared<EquipGatheredData>& entry : ioEntries) {
        // Types above EtcSolder are counted as EtcSolder, so that one toggle covers them.
        const int type = std::min(entry->MasterType(), int(SortEquipmentType::EtcSolder));
        if (hasType(m_applied.types, type) && m_applied.ranks.contains(rankOf(entry->EquipId())))
            kept.push_back(entry);
    }
    return kept;
}

SortEquipmentController::Entries SortEquipmentController::OnPressSortEquipButton(Entries& ioEntries)
{
    ApplyPreview();
    return Sort(ioEntries);
}

}
