/*
 * Shows the title and text of the arguments in the common dialog; the shared pointer keeps them
 * alive through the wait.
 */
#include "Scripts/Common/Popups/GoToShopPopup.h"

#include "Scripts/Common/Popups/CommonPopupManager.h"

namespace Morvek {

Task<> GoToShopPopup::Open(Shared<GoToShopPopupArguments> inArguments, CancellationToken inToken)
{
    co_await CommonPopupManager::Instance()->Create(inArguments->TitleText, inArguments->MainText,
                                                    CommonPopupType::Single, inToken);
}

}
