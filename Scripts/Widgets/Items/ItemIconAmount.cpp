/*
 * Shows an item's icon, name and cost beside its count or the change to it. Each public call first
 * runs setIcon, which fills the icon, name and cost, and then passes the amounts to
 * BeforeAfterAmount. The overloads differ in where the sprite comes from: a given asset container
 * or the shared item manager.
 */
#include "Scripts/Widgets/Items/ItemIconAmount.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/System/AssetBundleManager/Containers/IAssetContainer.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(ItemIconView, m_iconImage, m_nameText, m_rootGO)
VIEW(ItemIconAmountView, m_costText)
VIEW(ItemIconAmount, m_view, m_iconView, m_amount)

void ItemIconView::Set(const std::string& inName, Ref<Sprite> inSprite)
{
    m_iconImage->SetSprite(inSprite);
    // The name text is optional, as the cost text is below, so the same code serves layouts
    // without them.
    if (m_nameText)
        m_nameText->SetText(inName);
}

void ItemIconAmountView::Set(const ItemIconAmountData& inData)
{
    if (m_costText)
        m_costText->SetText(StringExtensions::ToComma(inData.BeforeAfterAmountData.Cost));
}

void ItemIconAmount::setIcon(const ItemIconAmountData& inData, const IAssetContainer* inAssets)
{
    Ref<Sprite> icon;
    // With a container the sprite is fetched from it by asset path; a null pointer means the
    // manager supplies it. Both ask for size L.
    if (inAssets)
        icon = inAssets->GetAsset<Sprite>(
            CommonItemManager::GetIconSpriteAssetPath(inData.Id, inData.Type, SizeCategory::L));
    else
        icon = CommonItemManager::Instance()->GetItemSprite(inData.Id, inData.Type, SizeCategory::L);
    m_iconView->Set(inData.Name, icon);
    m_view->Set(inData);
}

void ItemIconAmount::SetAmount(const ItemIconAmountData& inData, MorvekColorTextEnum inColor)
{
    setIcon(inData, nullptr);
    // Only the first count is written. An arrow and after count from an earlier SetBeforeAfter
    // stay until SetShowAfter(false).
    m_amount->SetBefore(inData.BeforeAfterAmountData.Before, inColor, {});
}

void ItemIconAmount::SetAmount(const ItemIconAmountData& inData, const IAssetContainer& inAssets,
                               MorvekColorTextEnum inColor)
{
    setIcon(inData, &inAssets);
    m_amount->SetBefore(inData.BeforeAfterAmountData.Before, inColor, {});
}

void ItemIconAmount::SetBeforeAfter(const ItemIconAmountData& inData)
{
    setIcon(inData, nullptr);
    m_amount->SetBeforeAfter(inData.BeforeAfterAmountData);
}

void ItemIconAmount::SetBeforeAfter(const ItemIconAmountData& inData, const IAssetContainer& inAssets)
{
    setIcon(inData, &inAssets);
    m_amount->SetBeforeAfter(inData.BeforeAfterAmountData);
}

}
