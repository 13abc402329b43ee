#include "Scripts/Common/Widgets/Items/ItemRows.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/ItemType.h"
#include "Scripts/Common/PlayerState/UserItemDataManager.h"
#include "Scripts/Common/System/AssetBundleManager/IAssetContainer.h"
#include "Scripts/Common/Utility/StringExtensions.h"
#include "Scripts/Common/Widgets/Buttons/AbstractMorvekButtonShare.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"

namespace Morvek {

VIEW(ItemIconView, m_iconImage, m_nameText, m_rootGO)
VIEW(ItemIconAmount, m_iconView, m_amount, m_costText)
VIEW(ItemIconHorizontal, m_amount, m_iconImage, m_nameText, m_descriptionText, m_limitedDescriptionGO,
     m_limitedDescriptionText, m_button, m_selectGO, m_buyButton, m_useButton)
VIEW(ItemPossessionContent, m_possessionTitleText, m_possessionText, m_unequippedText, m_rootGO, m_unequippedRootGO,
     m_unitTextArray)
VIEW(RequiredItemIconAmountView, m_itemIcon, m_requiredNumText, m_possessionNumText, m_titleButton)

namespace {
Ref<Sprite> iconOf(int inItemId, int inItemType)
{
    return CommonItemManager::Instance()->GetItemSprite(inItemId, inItemType, SizeCategory::L);
}
}

void ItemIconView::Set(const std::string& inName, Ref<Sprite> inSprite)
{
    m_iconImage->SetSprite(inSprite);
    if (m_nameText)
        m_nameText->SetText(inName);
}

void ItemIconAmount::setIcon(const ItemIconAmountData& inData, const IAssetContainer* inAssets)
{
    const std::string path = CommonItemManager::GetIconSpriteAssetPath(inData.Id, inData.Type, SizeCategory::L);
    m_iconView->Set(inData.Name, inAssets ? inAssets->GetAsset<Sprite>(path) : iconOf(inData.Id, inData.Type).Get());
    if (m_costText)
        m_costText->SetText(StringExtensions::ToComma(inData.BeforeAfterAmountData.Cost));
}

void ItemIconAmount::SetAmount(const ItemIconAmountData& inData, MorvekColorTextEnum inColor)
{
    setIcon(inData, nullptr);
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

ItemIconHorizontalData::ItemIconHorizontalData(int inItemId) : m_itemData(UserItemDataManager::GetItem(inItemId)) { }
ItemIconHorizontalData::ItemIconHorizontalData(UserItemData inItemData) : m_itemData(inItemData) { }

ItemIconHorizontalData::ItemIconHorizontalData(UserItemData inItemData, int inCost, bool inIsPlus, std::string inUnit)
    : BeforeAfterAmountData(std::in_place, inItemData.Num, inCost, inIsPlus, std::move(inUnit)), m_itemData(inItemData)
{
}

ItemIconHorizontalData::ItemIconHorizontalData(UserItemData inItemData, int inCost, bool inIsPlus,
                                               bool inIsShortDescription)
    : ItemIconHorizontalData(inItemData, inCost, inIsPlus, std::string())
{
    m_isShortDescription = inIsShortDescription;
}

ItemIconHorizontalData::ItemIconHorizontalData(int inItemId, int inCost, bool inIsPlus)
    : BeforeAfterAmountData(std::in_place, UserItemDataManager::GetItemNum(inItemId), inCost, inIsPlus, std::string())
{
}

int ItemIconHorizontalData::Id() const { return m_itemData.Master()->ConsumableId; }
std::string ItemIconHorizontalData::Name() const { return std::string(m_itemData.Master()->Name); }

std::string ItemIconHorizontalData::Description() const
{
    const ConsumableMaster& master = *m_itemData.Master();
    return std::string(m_isShortDescription ? master.ShortDescription : master.Description);
}

std::string ItemIconHorizontalData::LimitDescription() const
{
    return std::string(m_itemData.Master()->LimitDescription);
}

void ItemIconHorizontalData::UpdateBeforeAfterAmountData()
{
    if (BeforeAfterAmountData)
        BeforeAfterAmountData.emplace(m_itemData.Num, BeforeAfterAmountData->Cost, BeforeAfterAmountData->IsPlus,
                                      std::string());
}

void ItemIconHorizontal::SetAmount(const ItemIconHorizontalData& inData, bool inIsSelected)
{
    SetAmount(inData.Id(), inData.Name(), inData.Description(), inData.UserAmount(), inIsSelected);
    setTexts(inData.Name(), inData.Description(), inData.LimitDescription());
}

void ItemIconHorizontal::SetAmount(int inItemId, const std::string& inName, const std::string& inDescription,
                                   int inAmount, bool inIsSelected)
{
    setTexts(inName, inDescription, {});
    m_iconImage->SetSprite(iconOf(inItemId, ItemType::CONSUMABLES));
    m_amount->SetBefore(inAmount, MorvekColorTextEnum::AutoBlack, {});
    SetSelectFrame(inIsSelected);
}

void ItemIconHorizontal::SetBeforeAfter(const ItemIconHorizontalData& inData, bool inIsSelected)
{
    SetBeforeAfter(inData, inIsSelected, iconOf(inData.Id(), ItemType::CONSUMABLES));
}

void ItemIconHorizontal::SetBeforeAfter(const ItemIconHorizontalData& inData, bool inIsSelected, Ref<Sprite> inSprite)
{
    setTexts(inData.Name(), inData.Description(), inData.LimitDescription());
    m_iconImage->SetSprite(inSprite);
    m_amount->SetBeforeAfter(*inData.BeforeAfterAmountData);
    SetSelectFrame(inIsSelected);
}

void ItemIconHorizontal::setTexts(const std::string& inName, const std::string& inDescription,
                                  const std::string& inLimitDescription)
{
    m_nameText->SetText(inName);
    m_descriptionText->SetText(inDescription);
    m_limitedDescriptionText->SetText(inLimitDescription);
    m_limitedDescriptionGO->SetActive(!inLimitDescription.empty());
}

void ItemIconHorizontal::SetButton(bool inIsSelectAvailable, bool inIsShop, bool inIsPurchaseAvailable)
{
    SetAvailableSelectButton(inIsSelectAvailable || !inIsPurchaseAvailable);
    SetActiveShopButton(inIsShop && !inIsSelectAvailable && inIsPurchaseAvailable);
    SetActiveUseButton(false);
}

void ItemIconHorizontal::SetSelectFrame(bool inIsSelected) { m_selectGO->SetActive(inIsSelected); }
void ItemIconHorizontal::SetAvailableSelectButton(bool inIsAvailable) { m_button->SetInteractable(inIsAvailable); }
void ItemIconHorizontal::SetActiveShopButton(bool inIsActive) { m_buyButton->GetGameObject().SetActive(inIsActive); }
void ItemIconHorizontal::SetActiveUseButton(bool inIsActive) { m_useButton->GetGameObject().SetActive(inIsActive); }
void ItemIconHorizontal::SetAvailableUseButton(bool inIsAvailable) { m_useButton->SetInteractable(inIsAvailable); }
const Observable<Unit>& ItemIconHorizontal::OnClickUseButtonObservable() const { return m_useButton->Clicked(); }

void ItemPossessionContent::Set(const ItemPossessionData& inData)
{
    m_rootGO->SetActive(inData.Type != PossessionUnitType::None);
    if (inData.Type == PossessionUnitType::None)
        return;
    const bool isAmulet = inData.Type == PossessionUnitType::Amulet;
    m_possessionTitleText->SetText(std::string(isAmulet ? LocalizationKeys::COMMON::TEXT::POSSESSION_TOTAL
                                                        : LocalizationKeys::COMMON::TEXT::POSSESION_SHORT));
    m_possessionText->SetText(StringExtensions::ToComma(inData.Possession));
    m_unequippedRootGO->SetActive(isAmulet);
    m_unequippedText->SetText(isAmulet ? StringExtensions::ToComma(inData.Unequipped) : "");
    for (const Ref<Text>& unit : m_unitTextArray)
        unit->SetText(inData.Unit);
}

void RequiredItemIconAmountView::SetItem(Ref<Sprite> inSprite, int inRequired, int inPossession)
{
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
