#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"

#include "Scripts/Common/Popups/ComingSoon.h"

namespace Morvek {

VIEW(PurchaseConfirmPopupManager)

Task<> PurchaseConfirmPopupManager::OpenByConsumableId(int, CancellationToken inToken)
{
    return ComingSoon::Tell(std::move(inToken));
}

}
