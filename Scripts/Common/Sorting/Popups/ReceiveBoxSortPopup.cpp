/*
 * Connects the gift box's popup to all three toggle groups.
 */
#include "Scripts/Common/Sorting/Popups/ReceiveBoxSortPopup.h"

namespace Morvek {

VIEW(ReceiveBoxSortPopup)

void ReceiveBoxSortPopup::connectToggles()
{
    connectSwordFilters();
    connectDisplayOrders();
}

}
