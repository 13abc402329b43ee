/*
 * Fills a list row for a consumable with its name, descriptions, icon and count, and sets which of
 * its buttons can be used. ItemIconHorizontalData gathers the item and an optional change to its
 * count. ItemIconHorizontal splits that between the view, for texts, icon and buttons, and
 * BeforeAfterAmount, for the numbers. SetAmount shows the count alone, while SetBeforeAfter needs
 * data that carries a change.
 */
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

namespace Morvek {

VIEW(ItemIconHorizontalView, m_nameText, m_descriptionText, m_limitedDescriptionGO, m_limitedDescriptionText,
     m_iconImage, m_button, m_selectGO, m_buyButton, m_useButton)
VIEW(ItemIconHorizontal, m_amount, m_view)

namespace {

Ref<Sprite> iconOf(int inItemId)
{
    return CommonItemManager::Instance()->GetItemSprite(inItemId, ItemType::CONSUMABLES, SizeCategory::L);
}

}

ItemIconHorizontalData::ItemIconHorizontalData(int inItemId) : m_itemData(UserItemDataManager::GetItem(inItemId)) { }
ItemIconHorizontalData::ItemIconHorizontalData(UserItemData inItemData) : m_itemData(inItemData) { }

// The starting count is the Num in the data passed in, not a fresh lookup as in UserAmount().
ItemIconHorizontalData::ItemIconHorizontalData(UserItemData inItemData, int inCost, bool inIsPlus, std::string inUnit)
    : BeforeAfterAmountData(std::in_place, inItemData.Num, inCost, inIsPlus, std::move(inUnit)), m_itemData(inItemData)
{
}

// Only the count is looked up by id; m_itemData is not filled from it, so Id() and the text
// getters don't describe this item.
ItemIconHorizontalData::ItemIconHorizontalData(int inItemId, int inCost, bool inIsPlus)
    : BeforeAfterAmountData(std::in_place, UserItemDataManager::GetItemNum(inItemId), inCost, inIsPlus, std::string())
{
}

int ItemIconHorizontalData::UserAmount() const { return UserItemDataManager::GetItemNum(Id()); }
std::string ItemIconHorizontalData::Name() const { return m_itemData.ItemName(); }

std::string ItemIconHorizontalData::Description() const
{
    return m_isShortDescription ? m_itemData.ShortDescription() : m_itemData.Description();
}

std::string ItemIconHorizontalData::LimitDescription() const { return m_itemData.LimitDescription(); }

void ItemIconHorizontalData::UpdateBeforeAfterAmountData()
{
    if (BeforeAfterAmountData)
        BeforeAfterAmountData.emplace(UserAmount(), BeforeAfterAmountData->Cost, BeforeAfterAmountData->IsPlus,
                                      std::string());
}

void ItemIconHorizontalView::SetTexts(const std::string& inName, const std::string& inDescription,
                                      const std::string& inLimitDescription)
{
    m_nameText->SetText(inName);
    m_descriptionText->SetText(inDescription);
    m_limitedDescriptionText->SetText(inLimitDescription);
    // A row without a limit hides the whole object, and a reused row gets it back when a limit
    // arrives.
    m_limitedDescriptionGO->SetActive(!inLimitDescription.empty());
}

void ItemIconHorizontalView::SetIcon(Ref<Sprite> inSprite) { m_iconImage->SetSprite(inSprite); }

void ItemIconHorizontalView::SetActiveUseButton(bool inIsActive) { m_useButton->GetGameObject().SetActive(inIsActive); }

void ItemIconHorizontalView::SetAvailableUseButton(bool inIsAvailable) { m_useButton->SetInteractable(inIsAvailable); }
const Observable<Unit>& ItemIconHorizontalView::OnClickUseButtonObservable() const { return m_useButton->Clicked(); }

void ItemIconHorizontal::SetAmount(const ItemIconHorizontalData& inData, bool inIsSelected)
{
    SetAmount(inData.Id(), inData.Name(), inData.Description(), inData.UserAmount(), inIsSelected);
    // The overload called above writes an empty limit text and hides its object, so the texts are
    // set again afterwards; the other order would lose the limit.
    m_view->SetTexts(inData.Name(), inData.Description(), inData.LimitDescription());
}

void ItemIconHorizontal::SetAmount(int inItemId, const std::string& inName, const std::string& inDescription,
                                   int inAmount, bool inIsSelected)
{
    m_view->SetTexts(inName, inDescription, {});
    m_view->SetIcon(iconOf(inItemId));
    m_amount->SetBefore(inAmount, MorvekColorTextEnum::AutoBlack, {});
    SetSelectFrame(inIsSelected);
}

void ItemIconHorizontal::SetBeforeAfter(const ItemIconHorizontalData& inData, bool inIsSelected)
{
    SetBeforeAfter(inData, inIsSelected, iconOf(inData.Id()));
}

void ItemIconHorizontal::SetBeforeAfter(const ItemIconHorizontalData& inData, bool inIsSelected, Ref<Sprite> inSprite)
{
    m_view->SetTexts(inData.Name(), inData.Description(), inData.LimitDescription());
    m_view->SetIcon(inSprite);
    // Throws std::bad_optional_access when the data carries no cost or gain.
    m_amount->SetBeforeAfter(inData.BeforeAfterAmountData.value());
    SetSelectFrame(inIsSelected);
}

void ItemIconHorizontal::SetButton(bool inIsSelectAvailable, bool inIsShop, bool inIsPurchaseAvailable)
{
    // Selecting and buying exclude each other. With (false, true, true) the row can't be selected
    // and the buy button shows. With (false, true, false) no buy button shows and the row stays
    // clickable. With (true, true, true) selecting wins and the buy button is hidden.
    SetAvailableSelectButton(inIsSelectAvailable || !inIsPurchaseAvailable);
    SetActiveShopButton(inIsShop && !inIsSelectAvailable && inIsPurchaseAvailable);
    // The use button is hidden each time, so a caller that wants it calls SetActiveUseButton(true)
    // after this.
    SetActiveUseButton(false);
}

}
