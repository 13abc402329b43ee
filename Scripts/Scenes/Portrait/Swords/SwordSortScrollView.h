#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Scenes/Portrait/Swords/SwordScrollView.h"

namespace Morvek {

// A grid of portraits with a sort popup. Its items keep their places: sorting only decides which of them are shown.
// Only the portrait screen has one; others have a ScrollviewSwordSort.
class SwordSortScrollView : public SwordScrollView {
    COMPONENT(SwordSortScrollView, SwordScrollView)
public:
    void UpdateData(const AbstractEmptyApi& inReply, bool inCanClearData) override;
    // Shows the items of the sorted swords, from the first.
    void UpdateScroll() override;

    virtual void OnPressShowSortButton(std::function<void()> inOnClosed);
    virtual void OnPressSelectSortButton(); // the popup was confirmed
    virtual void OnPressHideSortButton();   // it has closed, confirmed or not

protected:
    void setupSort(); // makes the controller, and sorts
    virtual void onSetupSort() { }
    virtual Shared<AbstractSortController> createSortController();
    virtual Task<Ref<ISortPopup>> createSortPopup(CancellationToken inToken);
    virtual void sortData() { } // fills m_swordSortedList
    void updateScrollLayout();
    void onPressOtherSortUpdateButton(const SortPopupResetArguments& inRefreshArgs);

    // None when it is of another type.
    template<class Controller>
    Controller* getSortController() const
    {
        return dynamic_cast<Controller*>(m_sortController.Get());
    }

    // After each of these all swords count as sorted.
    void setupSwordData(const JsonValue& inReply) override;
    void setupSwordData(const OrderedMap<int, RSwordAndEquip>& inSwords) override;
    void setupSwordData(const AbstractEmptyApi& inReply) override;
    void clearJsonData(const JsonValue& inReply) override;

    Ref<ISortPopup> m_sortPopup;
    Shared<AbstractSortController> m_sortController;
    std::vector<SwordPtr> m_swordSortedList;
    std::function<void(bool)> m_popupUpdateDelegate; // told whether the popup is open
    OptionalRef<GameObject> m_sortContentGo;

private:
    Task<> openSortPopup(CancellationToken inToken);

    std::function<void()> m_closePopupCallback;
};

}
