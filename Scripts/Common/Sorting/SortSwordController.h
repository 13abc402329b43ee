#pragma once

#include "Scripts/Common/Sorting/AbstractSortController.h"

namespace Morvek {

class SwordBaseData;

// Sorts and filters swords. Its order is the descending one: a list that shows the other direction reverses the result.
class SortSwordController : public AbstractSortController {
public:
    using Swords = std::vector<Shared<SwordBaseData>>;

    SortSwordController(int inStartSwordType, DisplayOrderEnum inStartDisplayOrder);

    // ---- Presses in the popup, which change the preview.
    virtual void SetSwordType(int inSwordType) { toggleType(m_preview.SwordTypeHashSet, inSwordType); }
    virtual void SetOtherSortType(OtherSortEnum inFilter);
    void SetDisplayOrderType(DisplayOrderEnum inDisplayOrder) { m_preview.SortType = inDisplayOrder; }
    // The direction is only carried along with the other settings.
    void SetLiftingOrderAscendingButton() { m_preview.SortingOrderType = SortingOrderEnum::Ascending; }
    void SetLiftingOrderDescendingButton() { m_preview.SortingOrderType = SortingOrderEnum::Descending; }

    void ApplyPreview() override { m_applied = m_preview; }
    SortPopupResetArguments OnPressCancelSort() override;

    // By the applied settings: puts the given list in order, and returns those of its swords that pass the filters.
    Swords Sort(Swords& ioSwords) const;
    // Applies the preview first.
    Swords OnPressSortSwordsButton(Swords& ioSwords);
    bool HasSpecificOtherSortActivated(OtherSortEnum inFilter) const
    {
        return m_applied.OtherHashSet.contains(inFilter);
    }

protected:
    SortPopupResetArguments previewArguments() const override { return SortPopupResetArguments::OfSwords(m_preview); }
    void onResetSelection() override;

    SwordSortSetting m_applied;
    SwordSortSetting m_preview;

private:
    bool filterSword(const SwordBaseData& inSword) const;

    int m_startSwordType;
    DisplayOrderEnum m_startSortEnum;
};

}
