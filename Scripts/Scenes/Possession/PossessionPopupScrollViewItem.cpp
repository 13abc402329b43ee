/*
 * Fills one row of the list of owned items and passes on the clicks of its button. Show sets each
 * part anew, so one row object can serve different items in turn.
 */
#include "Scripts/Scenes/Possession/PossessionPopupScrollViewItem.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Purchase/Goods/ItemPossessionContent.h"
#include "Scripts/Scenes/Possession/PossessionPopupData.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"

namespace Morvek {

VIEW(PossessionPopupScrollViewItem, m_icon, m_nameText, m_descriptionText, m_expirationText, m_useItemButton,
     m_possession)
VIEW(PossessionPopupScrollView)

void PossessionPopupScrollViewItem::Show(const PossessionItemData& inItem, AsyncSpriteLoadController& ioIcons) const
{
    const std::string path = CommonItemManager::GetIconSpriteAssetPath(inItem.ItemId, inItem.ItemType, SizeCategory::L);
    // Loads through the popup's controller, so disposing of that one covers the icons of all rows.
    m_icon->Set(ioIcons.Load(path, AsyncTaskController::TaskPriority::High), AsyncImage::WaitDisplayType::Gray);
    m_nameText->SetText(inItem.Name);
    m_descriptionText->SetText(inItem.Description);
    m_expirationText->SetText(inItem.ExpirationDescription);
    // Switched both ways, here and for the button below, or a row would keep the state of the item
    // it showed before.
    m_expirationText->GetGameObject().SetActive(!inItem.ExpirationDescription.empty());
    m_useItemButton->GetGameObject().SetActive(inItem.IsReceive);
    m_possession->Set(inItem.ItemPossession);
}

const Observable<Unit>& PossessionPopupScrollViewItem::OnClickUseItemObservable() const
{
    // Subscribe once per row object and not at each Show, or one click would be answered several
    // times.
    return m_useItemButton->Clicked();
}

}
