#pragma once

#include "Scripts/Common/Sorting/AbstractSortController.h"
#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

class EquipGatheredData;

// Sorts horses by their ids, and filters them by their types.
class SortHorseController final : public AbstractSortController {
public:
    using Entries = std::vector<Shared<EquipGatheredData>>;

    // With any other start than All, it begins with no type.
    explicit SortHorseController(EquipmentData::HorseType inEquipStart);

    void SetHorseType(EquipmentData::HorseType inType);

    void ApplyPreview() override { m_horseTypeHashSet = m_horseTypePreviewList; }
    SortPopupResetArguments OnPressCancelSort() override;

    // By the applied types: puts the given list in order, and returns those of its entries that pass.
    Entries Sort(Entries& ioEntries) const;
    // Applies the preview first.
    Entries OnPressSortEquipButton(Entries& ioEntries);

private:
    SortPopupResetArguments previewArguments() const override;
    void onResetSelection() override;

    EquipmentData::HorseType m_equipStart;
    std::set<int> m_horseTypeHashSet;
    std::set<int> m_horseTypePreviewList;
};

}
