#pragma once

#include "Scripts/Common/Sorting/SortSwordController.h"

namespace Morvek {

// What every request of the gift box says of the order and the kinds of gifts that it wants.
struct SortAndAscDesc {
    int SortType = 1; // 1 by date, 2 by item
    int Order = 2;
    std::vector<int> ItemType;  // none: all kinds; 0 alone: swords only
    std::vector<int> SwordType; // none: all types; 0 alone: no swords
};

// The gift box's settings. The server sorts the gifts, so it only turns them into a request. Unlike in a list of
// swords, no sword type at all may be chosen, and likewise no kind of item.
class SortPresentController final : public SortSwordController {
public:
    explicit SortPresentController(DisplayOrderEnum inStartSortType);

    void SetSwordType(int inSwordType) override;
    void SetOtherSortType(OtherSortEnum inFilter) override;

    void OnPressSortPresentButton() { ApplyPreview(); }
    // Writes the applied settings; the Order stays.
    void GetSortParam2(SortAndAscDesc& ioSort) const;

    void InitializePresentSort(DisplayOrderEnum inSortType) { m_applied.SortType = m_preview.SortType = inSortType; }
    DisplayOrderEnum GetSortType() const { return m_preview.SortType; }
    void OnPressResetButton(); // empties the preview

private:
    void onResetSelection() override;
    template<class T>
    bool toggleWithAll(std::set<T>& ioPreview, T inValue, T inAll);
};

}
