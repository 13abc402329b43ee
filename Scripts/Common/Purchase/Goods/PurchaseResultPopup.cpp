/*
 * Fills the popup that follows a purchase, from arguments that are already complete. The icon is
 * awaited first, then the texts are set, and either the icon or the before and after amounts are
 * shown.
 */
#include "Scripts/Common/Purchase/Goods/PurchaseResultPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Purchase/Goods/PurchaseItemResourceManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(PurchaseResultPopup, m_titleText, m_descriptionText, m_iconImage, m_beforeAfterAmount)

Task<> PurchaseResultPopup::onInitialize(Shared<PurchaseResultPopupArguments> inArguments, CancellationToken inToken)
{
    const RequestSpinner spinner;
    const Ref<Sprite> icon = co_await PurchaseItemResourceManager::GetGoodsIcon(inArguments->Goods.ShopId, inToken);
    const std::optional<IncreaseSlotData>& slots = inArguments->IncreaseSlotData;
    m_titleText->SetText(inArguments->Title);
    m_descriptionText->SetText(slots ? slots->Description : inArguments->Description);
    m_iconImage->SetSprite(icon);
    // Slot purchases show amounts instead of a picture; without a loaded icon the image is hidden
    // too.
    m_iconImage->GetGameObject().SetActive(icon && !slots);
    m_beforeAfterAmount->GetGameObject().SetActive(slots.has_value());
    // UpdateData must have run on the arguments by now: value() throws while the amounts are
    // unset.
    if (slots)
        m_beforeAfterAmount->SetBeforeAfter(slots->BeforeAfterAmountData.value());
}

}
