/*
 * Keeps the choice made for the gift box and turns it into the numbers of a request. Presses
 * change the preview as in the base class, but here "all" and the single toggles shut each other
 * out. GetSortParam2 reads the applied settings, so a preview counts only once it is applied.
 */
#include "Scripts/Common/Sorting/SortPresentController.h"

namespace Morvek {

namespace {

// The server's number for each kind of gift.
constexpr std::pair<OtherSortEnum, int> OTHER_PARAM2[] {
    {OtherSortEnum::OtherItems, 1}, {OtherSortEnum::Equipment, 3}, {OtherSortEnum::Koban, 4},
    {OtherSortEnum::Resources, 5},  {OtherSortEnum::Furniture, 6}, {OtherSortEnum::HasHorse, 99},
};
constexpr int NONE_OF_THESE = 0;
constexpr int BY_DATE = 1, BY_ITEM = 2;

}

SortPresentController::SortPresentController(DisplayOrderEnum inStartSortType)
    : SortSwordController(ALL_TYPES, inStartSortType)
{
    // The base constructor resets only its own part, as this class is not built yet at that point;
    // this call adds the ReceiveBoxAll filter.
    onResetSelection();
}

void SortPresentController::onResetSelection()
{
    SortSwordController::onResetSelection();
    m_applied.OtherHashSet = m_preview.OtherHashSet = {OtherSortEnum::ReceiveBoxAll};
}

// A press on "all", or on another toggle while "all" is on. False for any other press, which it leaves to the caller.
template<class T>
bool SortPresentController::toggleWithAll(std::set<T>& ioPreview, T inValue, T inAll)
{
    const bool hadAll = ioPreview.contains(inAll);
    if (inValue != inAll && !hadAll)
        return false;
    // While "all" is on, a press on type 3 leaves {3}. A press on "all" leaves it alone in the
    // set, or empties the set if it was on already.
    ioPreview.clear();
    if (inValue != inAll || !hadAll)
        ioPreview.insert(inValue);
    triggerUpdate();
    return true;
}

void SortPresentController::SetSwordType(int inSwordType)
{
    if (!toggleWithAll(m_preview.SwordTypeHashSet, inSwordType, ALL_TYPES))
        toggle(m_preview.SwordTypeHashSet, inSwordType);
}

void SortPresentController::SetOtherSortType(OtherSortEnum inFilter)
{
    if (!toggleWithAll(m_preview.OtherHashSet, inFilter, OtherSortEnum::ReceiveBoxAll))
        SortSwordController::SetOtherSortType(inFilter);
}

void SortPresentController::GetSortParam2(SortAndAscDesc& ioSort) const
{
    const std::set<int>& swordTypes = m_applied.SwordTypeHashSet;
    const std::set<OtherSortEnum>& kinds = m_applied.OtherHashSet;

    ioSort.ItemType.clear();
    for (const auto& [kind, itemType] : OTHER_PARAM2) {
        if (kinds.contains(OtherSortEnum::ReceiveBoxAll) || kinds.contains(kind))
            ioSort.ItemType.push_back(itemType);
    }
    // An empty list sets no limit, so a choice of nothing needs the 0. With both sets empty
    // neither 0 is written, and the request is for everything.
    if (kinds.empty() && !swordTypes.empty())
        ioSort.ItemType = {NONE_OF_THESE};

    ioSort.SwordType.clear();
    // ALL_TYPES is not sent as a number; the list just stays empty.
    if (!swordTypes.contains(ALL_TYPES))
        ioSort.SwordType.assign(swordTypes.begin(), swordTypes.end());
    if (swordTypes.empty() && !kinds.empty())
        ioSort.SwordType = {NONE_OF_THESE};

    ioSort.SortType = m_applied.SortType == DisplayOrderEnum::OtherItems ? BY_ITEM : BY_DATE;
}

void SortPresentController::OnPressResetButton()
{
    m_preview.SortType = DisplayOrderEnum::GetDate;
    m_preview.SwordTypeHashSet.clear();
    m_preview.OtherHashSet.clear();
    triggerUpdate();
}

}
