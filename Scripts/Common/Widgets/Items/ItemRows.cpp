/*
 * Fills rows that show an item: its icon and name, its amount or cost, and how many are owned. In
 * ItemIconAmount, setIcon finds the sprite and fills the icon and cost views, then the amount goes
 * to a BeforeAfterAmount. ItemPossessionContent chooses by unit type whether and how its view is
 * shown, and RequiredItemIconAmountView shows the required number along with the owned one.
 */
#include "Scripts/Common/Widgets/Items/ItemRows.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/System/AssetBundleManager/IAssetContainer.h"
#include "Scripts/Common/Utility/StringExtensions.h"

namespace Morvek {

VIEW(ItemIconView, m_iconImage, m_nameText, m_rootGO)
VIEW(ItemIconAmountView, m_costText)
VIEW(ItemIconAmount, m_view, m_iconView, m_amount)
VIEW(ItemPossessionView, m_possessionTitleText, m_possessionText, m_unequippedText, m_rootGO, m_unequippedRootGO,
     m_unitTextArray)
VIEW(ItemPossessionContent, m_view)
VIEW(RequiredItemIconAmountView, m_itemIcon, m_requiredNumText, m_possessionNumText, m_titleButton)

void ItemIconView::Set(const std::string& inName, Ref<Sprite> inSprite)
{
    m_iconImage->SetSprite(inSprite);
    // The name is optional, the icon isn't.
    if (m_nameText)
        m_nameText->SetText(inName);
}

void ItemIconAmountView::Set(const ItemIconAmountData& inData)
{
    // Cost is a value of its own beside Before and After, shown only where the view has a text for
    // it.
    if (m_costText)
        m_costText->SetText(StringExtensions::ToComma(inData.BeforeAfterAmountData.Cost));
}

void ItemIconAmount::setIcon(const ItemIconAmountData& inData, const IAssetContainer* inAssets)
{
    Ref<Sprite> icon;
    // A container given by the caller supplies the sprite under the item's asset path; otherwise
    // CommonItemManager does. Both are asked for SizeCategory::L, so the row looks alike either
    // way.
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
    // The empty unit leaves the unit text as it was. The arrow and the second count aren't touched
    // either.
    m_amount->SetBefore(inData.BeforeAfterAmountData.Before, inColor, {});
}

void ItemIconAmount::SetAmount(const ItemIconAmountData& inData, const IAssetContainer& inAssets,
                               MorvekColorTextEnum inColor)
{
    // The container is used only during the call and isn't kept by this component.
    setIcon(inData, &inAssets);
    m_amount->SetBefore(inData.BeforeAfterAmountData.Before, inColor, {});
}

void ItemIconAmount::SetBeforeAfter(const ItemIconAmountData& inData)
{
    setIcon(inData, nullptr);
    // Takes no colour, unlike SetAmount: the colours follow from IsEnough and IsPlus in the data.
    m_amount->SetBeforeAfter(inData.BeforeAfterAmountData);
}

void ItemIconAmount::SetBeforeAfter(const ItemIconAmountData& inData, const IAssetContainer& inAssets)
{
    setIcon(inData, &inAssets);
    m_amount->SetBeforeAfter(inData.BeforeAfterAmountData);
}

void ItemPossessionView::Set(bool inIsAmulet, int inPossession, int inUnequipped, const std::string& inUnit)
{
    m_possessionTitleText->SetText(std::string(inIsAmulet ? LocalizationKeys::COMMON::TEXT::POSSESSION_TOTAL
                                                          : LocalizationKeys::COMMON::TEXT::POSSESION_SHORT));
    m_possessionText->SetText(StringExtensions::ToComma(inPossession));
    // Only amulets show the second, unequipped count. For other items its text is emptied too, so
    // no old number remains when the view is used again.
    m_unequippedRootGO->SetActive(inIsAmulet);
    m_unequippedText->SetText(inIsAmulet ? StringExtensions::ToComma(inUnequipped) : "");
    for (const Ref<Text>& unit : m_unitTextArray)
        unit->SetText(inUnit);
}

void ItemPossessionContent::Set(const ItemPossessionData& inData)
{
    const bool isShown = inData.Type != PossessionUnitType::None;
    // None only hides the view and leaves its old texts in place. They are written anew whenever
    // it is shown from here.
    m_view->SetActive(isShown);
    if (isShown)
        m_view->Set(inData.Type == PossessionUnitType::Amulet, inData.Possession, inData.Unequipped, inData.Unit);
}

void RequiredItemIconAmountView::SetItem(Ref<Sprite> inSprite, int inRequired, int inPossession)
{
    // The three setters can also be called one by one, when a single value changes.
    SetItemIcon(inSprite);
    SetRequiredNum(inRequired);
    SetPossessionNum(inPossession);
}

void RequiredItemIconAmountView::SetItemIcon(Ref<Sprite> inSprite) { m_itemIcon->SetSprite(inSprite); }

void RequiredItemIconAmountView::SetRequiredNum(int inRequired)
{
    m_requiredNumText->SetText(StringExtensions::ToComma(inRequired));
}

void RequiredItemIconAmountView::SetPossessionNum(int inPossession)
{
    m_possessionNumText->SetText(StringExtensions::ToComma(inPossession));
}

}
