#pragma once

#include "Scripts/Common/Sorting/AbstractSortController.h"

namespace Morvek {

class EquipGatheredData;

// Sorts soldiers, gold first, and filters them by SortEquipmentType and SortEquipRankType.
class SortEquipmentController final : public AbstractSortController {
public:
    using Entries = std::vector<Shared<EquipGatheredData>>;

    // A negative start type chooses none.
    SortEquipmentController(int inEquipStart, int inEquipRankStart, bool inAddLowerStartRanksToo,
                            DisplayEquipOrderEnum inSortType);

    void SetEquipmentType(int inType) { toggleType(m_preview.types, inType); }
    void SetRankType(int inRank) { toggle(m_preview.ranks, inRank); }

    void ApplyPreview() override { m_applied = m_preview; }
    SortPopupResetArguments OnPressCancelSort() override;

    static void PutInOrder(Entries& ioEntries, DisplayEquipOrderEnum inSortType); // the highest rank first
    // By the applied settings: puts the given list in order, and returns those of its entries that pass the filters.
    Entries Sort(Entries& ioEntries) const;
    // Applies the preview first.
    Entries OnPressSortEquipButton(Entries& ioEntries);

private:
    struct Setting {
        std::set<int> types;
        std::set<int> ranks;
    };

    SortPopupResetArguments previewArguments() const override;
    void onResetSelection() override { m_applied = m_preview = m_start; }

    Setting m_start;
    Setting m_applied;
    Setting m_preview;
    DisplayEquipOrderEnum m_sortType;
};

}
