#pragma once

#include "Scripts/Common/Sorting/AbstractSortController.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

class AbstractSortPopupView;
class SortSwordController;

// What every sort popup is opened with: the controller of the list.
class AbstractSortPopupArguments : public AbstractPopupArguments {
public:
    explicit AbstractSortPopupArguments(Shared<AbstractSortController> inSortController)
        : m_sortController(std::move(inSortController))
    {
    }

    // None when it is of another type.
    template<class Controller>
    Controller* GetSortControllerAs() const
    {
        return dynamic_cast<Controller*>(m_sortController.Get());
    }

private:
    Shared<AbstractSortController> m_sortController;
};

// A sort popup sorts nothing: its toggles edit the preview of a list's controller, and follow what that announces.
// It opens on the applied settings. Confirming applies the preview, tells the list and closes; closing in any other way
// discards the preview.
//     const Ref<SwordSortPopup> popup = co_await PopupManager::Instance()->Create(
//         PopupInfoConstants::Sort::SWORD, Make<SwordSortPopup::Arguments>(m_controller), token);
//     answer(popup->OnConfirmButtonObservable(), &MyList::sortData);
class AbstractSortPopup : public AbstractPopupWith<AbstractSortPopupArguments> {
    COMPONENT(AbstractSortPopup, AbstractPopup)
public:
    using AbstractArguments = AbstractSortPopupArguments;

    // Sent once at most.
    const Observable<Unit>& OnConfirmButtonObservable() const { return m_onConfirmSubject; }
    // Silent in a popup without that button.
    const Observable<Unit>& OnResetButtonObservable() const { return m_onResetSubject; }
    // Sets the toggles; unless a popup knows better, as sword types, filters and the display order.
    virtual void UpdateSort(const SortPopupResetArguments& inResetArgs);

protected:
    // Hands the presses of each group of toggles to the controller.
    virtual void connectToggles() = 0;
    void connectSwordFilters();
    void connectDisplayOrders();
    virtual void onConfirm() { }

    template<class Controller>
    Controller& controller() const
    {
        return dynamic_cast<Controller&>(*m_sortController);
    }

    Ref<AbstractSortPopupView> m_view;

private:
    Task<> onInitialize(Shared<AbstractArguments> inArguments, CancellationToken inToken) final;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) final;
    Task<> confirm(CancellationToken inToken);
    void reset();

    Ref<Button> m_confirmButton;
    OptionalRef<Button> m_resetButton;
    Shared<AbstractSortController> m_sortController;
    Subject<> m_onConfirmSubject;
    Subject<> m_onResetSubject;
};

// How lists hold whichever sort popup they open.
using ISortPopup = AbstractSortPopup;

}
