#include "Scripts/Common/Popups/CommonPopupManager.h"

#include "Scripts/Common/System/ErrorPopupMessage.h"

namespace Morvek {

VIEW(CommonPopupManager)

// The system's popup has the very button; it serves until the dialogs have windows of their own.
Task<> CommonPopupManager::ShowReturnToTitlePopup(std::string inTitleText, std::string inMainText,
                                                  CancellationToken inToken)
{
    const ErrorPopupMessage message(inMainText, ErrorPopup::Type::Common);
    co_await Forever(inToken);
}

}
