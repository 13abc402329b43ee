/*
 * Connects all three toggle groups of a sword list's popup.
 */
#include "Scripts/Common/Sorting/Popups/SwordSortPopup.h"

#include "Scripts/Common/Sorting/Popups/AbstractSortPopupView.h"

namespace Morvek {

VIEW(SwordSortPopup)

void SwordSortPopup::connectToggles()
{
    // Locked before the base sets the toggles, which then passes over these.
    m_view->LockTopLeftToggles(dynamic_cast<Arguments&>(*m_arguments).IsLockSwordToggle);
    connectSwordFilters();
    connectDisplayOrders();
}

}
