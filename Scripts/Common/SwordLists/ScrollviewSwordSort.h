#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Common/SwordLists/ScrollviewSword.h"

namespace Morvek {

// A list of swords with a sort controller, a button for its popup and one for the direction. The lists of the screens
// derive from it as VerticalScrollview does.
class ScrollviewSwordSort : public ScrollviewSword {
    COMPONENT(ScrollviewSwordSort, ScrollviewSword)
public:
    // Among those that have passed the filters.
    SwordPtr GetSwordBySerialId(int inSerialId) const override;

    virtual void OnPressShowSortButton();
    virtual void OnPressSelectSortButton(); // the popup was confirmed
    virtual void OnPressHideSortButton();   // it has closed, confirmed or not

protected:
    virtual int startSortSwordType() const { return int(SortSwordType::All); }
    virtual DisplayOrderEnum startDisplayOrder() const { return DisplayOrderEnum::NormalLevel; }
    virtual Shared<AbstractSortController> createSortController();
    virtual Task<Ref<ISortPopup>> createSortPopup(CancellationToken inToken);

    virtual void setupSort(); // makes the controller, and sorts
    void initializeSort();    // answers the two buttons
    void setSortOrder(ScrollviewSortAscDesc::SortOrderEnum inSortOrder);

    // Only turns m_swordSortedList to the chosen direction and shows it. A list overrides this to fill it first:
    //     m_swordSortedList = sortedSwords(swordPartyData().SwordList);
    //     ScrollviewSwordSort::sortData();
    virtual void sortData();
    // Those that pass the applied settings of a SortSwordController, in their descending order.
    std::vector<SwordPtr> sortedSwords(std::vector<SwordPtr>& ioSwords) const;
    void updateData(bool inCanClearData) override;

    Task<> openSortPopup(CancellationToken inToken);
    void onPressOtherSortUpdateButton(const SortPopupResetArguments& inRefreshArgs);
    static void playCancelSe() { playSe(); }

    Shared<AbstractSortController> m_sortController;
    Ref<ISortPopup> m_sortPopup;
    std::vector<SwordPtr> m_swordSortedList;         // the rows
    std::function<void(bool)> m_popupUpdateDelegate; // told whether the popup is open
    OptionalRef<Button> m_sortButton;
    OptionalRef<ScrollviewSortAscDesc> m_ascDesc;
};

}
