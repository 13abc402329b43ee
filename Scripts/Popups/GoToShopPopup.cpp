/*
 * Opens a popup with a title, a text and a shop button, to which it hands both shop categories.
 * Open waits only until the popup is created and drops what it gets, so the caller doesn't learn
 * whether the player went to the shop.
 */
#include "Scripts/Popups/GoToShopPopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Widgets/Buttons/MorvekShopButton.h"

namespace Morvek {

VIEW(GoToShopPopup, m_titleText, m_mainText, m_shopButton)

Task<> GoToShopPopup::Open(Shared<GoToShopPopupArguments> inArguments, CancellationToken inToken)
{
    co_await PopupManager::Instance()->Create(PopupInfoConstants::System::GO_TO_SHOP, inArguments, inToken);
}

Task<> GoToShopPopup::onInitialize(Shared<GoToShopPopupArguments> inArguments, CancellationToken)
{
    m_titleText->SetText(inArguments->TitleText);
    m_mainText->SetText(inArguments->MainText);
    m_shopButton->SetShopArguments(inArguments->ShopCategoryType, inArguments->NormalShopCategoryType);
    return {};
}

}
