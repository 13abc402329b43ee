/*
 * Opens the sort popup with the present filter, waits until it closes and merges the choice into
 * the flags.
 */
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardFilter.h"

#include "Scripts/Common/Sorting/Popups/SwordCardSortPopup.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

Task<std::optional<int>> ChooseSwordCardFilter(IPopupInfo<SwordCardSortPopup> inPopup, int inFlags,
                                               AlbumData::Order inOrder, CancellationToken inToken)
{
    const SwordCardSortSetting before(
        AlbumData::FilterFlagsToSwordTypeHashSet(inFlags), AlbumData::FilterFlagsToOtherSortTypeHashSet(inFlags),
        inOrder == AlbumData::Order::Ascending ? SortingOrderEnum::Ascending : SortingOrderEnum::Descending);
    const Ref<SwordCardSortPopup> opened =
        co_await PopupManager::Instance()->Create(inPopup, Make<SwordCardSortPopup::Arguments>(before), inToken);
    const Shared<SwordCardSortPopup> popup = opened.Get(); // its result is read when it has gone
    co_await popup->OnCloseAsync(inToken);
    // Closing without a result counts as no change, so the caller can leave its list alone.
    if (!popup->Result || *popup->Result == before)
        co_return std::nullopt;
    // Only bits within DEFAULT_FILTER_FLAGS are replaced, the others pass through. With a mask of
    // 0110, flags 1010 and a choice of 0100 give 1100.
    co_return (inFlags & ~AlbumData::DEFAULT_FILTER_FLAGS)
        | AlbumData::SwordTypeHashSetToFilterFlags(popup->Result->SwordTypeHashSet)
        | AlbumData::OtherSortTypeHashSetToFilterFlags(popup->Result->OtherHashSet);
}

}
