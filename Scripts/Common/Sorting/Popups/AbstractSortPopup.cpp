/*
 * Runs a sort popup from opening to closing. Opening finds the controller, connects toggles and
 * buttons and shows the applied settings. Presses then go from the view to the controller, whose
 * announcements come back through UpdateSort. Which groups are connected is up to the derived
 * popup.
 */
#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Sorting/Popups/AbstractSortPopupView.h"
#include "Scripts/Common/Sorting/SortSwordController.h"

namespace Morvek {

using Change = AbstractSortPopupView::Change;

VIEW(AbstractSortPopup, m_view, m_confirmButton, m_resetButton)

Task<> AbstractSortPopup::onInitialize(Shared<AbstractArguments> inArguments, CancellationToken)
{
    // The cast gives null for a controller of another type, which is refused just as missing
    // arguments are.
    m_sortController = inArguments ? inArguments->GetSortControllerAs<AbstractSortController>() : nullptr;
    if (!m_sortController)
        throw std::invalid_argument(Format("{} was opened without a sort controller", GetType().name));

    m_view->Initialize();
    answer(m_sortController->OnRefreshSortObservable(), &AbstractSortPopup::UpdateSort);
    // Comes before UpdateSort because a popup may lock toggles here, and locked ones no longer
    // take a state.
    connectToggles();
    UpdateSort(m_sortController->OnPressCancelSort()); // locked toggles stay as the view has them
    answer(m_confirmButton, &AbstractSortPopup::confirm);
    if (m_resetButton)
        answer(m_resetButton, &AbstractSortPopup::reset);
    return {};
}

void AbstractSortPopup::connectSwordFilters()
{
    // Throws std::bad_cast for any other controller, so only popups opened with a sword controller
    // may call this.
    SortSwordController& swords = controller<SortSwordController>();
    answer(m_view->OnTopLeftTogglesValueChangedObservable(),
           [&swords](Change change) { swords.SetSwordType(change.sortIndex); });
    answer(m_view->OnBottomLeftTogglesValueChangedObservable(),
           [&swords](Change change) { swords.SetOtherSortType(OtherSortEnum(change.sortIndex)); });
}

void AbstractSortPopup::connectDisplayOrders()
{
    answer(m_view->OnRightTogglesValueChangedObservable(),
           [&swords = controller<SortSwordController>()](Change change) {
               if (change.isOn) // the one that goes off in its place tells of it too
                   swords.SetDisplayOrderType(DisplayOrderEnum(change.sortIndex));
           });
}

void AbstractSortPopup::UpdateSort(const SortPopupResetArguments& inResetArgs)
{
    m_view->UpdateTopLeftToggles(inResetArgs.SwordTypeHashSet);
    m_view->UpdateBottomLeftToggles(inResetArgs.OtherHashSet);
    m_view->UpdateRightToggles({inResetArgs.SortType});
}

Task<> AbstractSortPopup::confirm(CancellationToken inToken)
{
    // Ignores a press that comes while the popup isn't open, so nothing is applied or sent then.
    if (!IsOpened())
        return {};
    // Applied first, so that onConfirm and the listeners find the new settings.
    m_sortController->ApplyPreview();
    onConfirm();
    m_onConfirmSubject.Send();
    return Close(std::move(inToken));
}

void AbstractSortPopup::reset()
{
    // True makes the controller announce its start values, which sets the toggles through
    // UpdateSort.
    m_sortController->ResetSelection(true);
    m_onResetSubject.Send();
}

Task<> AbstractSortPopup::onClose(bool, CancellationToken)
{
    // The controller is null when onInitialize refused the arguments.
    if (m_sortController)
        m_sortController->OnPressCancelSort();
    return {};
}

}
