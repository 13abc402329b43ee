#pragma once

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

class MorvekNormalButton;

// A consumable of the player's, with what a cost or a gain would make of it if there is one.
class ItemIconHorizontalData {
public:
    explicit ItemIconHorizontalData(int inItemId);
    explicit ItemIconHorizontalData(UserItemData inItemData);
    ItemIconHorizontalData(UserItemData inItemData, int inCost, bool inIsPlus, std::string inUnit);
    // A truth and nothing else: a unit in quotes would pass for one.
    ItemIconHorizontalData(UserItemData inItemData, int inCost, bool inIsPlus,
                           std::same_as<bool> auto inIsShortDescription)
        : ItemIconHorizontalData(inItemData, inCost, inIsPlus, std::string())
    {
        m_isShortDescription = inIsShortDescription;
    }
    // For the amounts alone: it knows no item.
    ItemIconHorizontalData(int inItemId, int inCost, bool inIsPlus);

    int Id() const { return m_itemData.ItemId; }
    int UserAmount() const; // as many as there are now
    std::string Name() const;
    std::string Description() const;
    std::string LimitDescription() const;

    std::optional<Morvek::BeforeAfterAmountData> BeforeAfterAmountData;
    void UpdateBeforeAfterAmountData(); // after the count has changed

private:
    UserItemData m_itemData;
    bool m_isShortDescription = false;
};

class ItemIconHorizontalView final : public Component {
    COMPONENT(ItemIconHorizontalView, Component)
public:
    void SetTexts(const std::string& inName, const std::string& inDescription, const std::string& inLimitDescription);
    void SetIcon(Ref<Sprite> inSprite);
    void SetSelectFrame(bool inIsSelected) { m_selectGO->SetActive(inIsSelected); }
    void SetAvailableSelectButton(bool inIsAvailable) { m_button->SetInteractable(inIsAvailable); }
    void SetActiveShopButton(bool inIsActive) { m_buyButton->GetGameObject().SetActive(inIsActive); }
    void SetActiveUseButton(bool inIsActive);
    void SetAvailableUseButton(bool inIsAvailable);

    const Observable<Unit>& OnClickObservable() const { return m_button->Clicked(); }
    const Observable<Unit>& OnClickBuyButtonObservable() const { return m_buyButton->Clicked(); }
    const Observable<Unit>& OnClickUseButtonObservable() const;

private:
    Ref<Text> m_nameText;
    Ref<Text> m_descriptionText;
    Ref<GameObject> m_limitedDescriptionGO;
    Ref<Text> m_limitedDescriptionText;
    Ref<Image> m_iconImage;
    Ref<Button> m_button;
    Ref<GameObject> m_selectGO;
    Ref<Button> m_buyButton;
    Ref<MorvekNormalButton> m_useButton;
};

// A row of a list of consumables: what it is, how many there are, and buttons to choose, buy and use it.
class ItemIconHorizontal final : public Component {
    COMPONENT(ItemIconHorizontal, Component)
public:
    void SetAmount(const ItemIconHorizontalData& inData, bool inIsSelected);
    void SetAmount(int inItemId, const std::string& inName, const std::string& inDescription, int inAmount,
                   bool inIsSelected);
    void SetBeforeAfter(const ItemIconHorizontalData& inData, bool inIsSelected);
    void SetBeforeAfter(const ItemIconHorizontalData& inData, bool inIsSelected, Ref<Sprite> inSprite);
    void SetShowAfter(bool inIsShown) { m_amount->SetShowAfter(inIsShown); }
    void SetSelectFrame(bool inIsSelected) { m_view->SetSelectFrame(inIsSelected); }
    // What can't be chosen can be bought, where that is possible.
    void SetButton(bool inIsSelectAvailable, bool inIsShop, bool inIsPurchaseAvailable);
    void SetAvailableSelectButton(bool inIsAvailable) { m_view->SetAvailableSelectButton(inIsAvailable); }
    void SetActiveShopButton(bool inIsActive) { m_view->SetActiveShopButton(inIsActive); }
    void SetActiveUseButton(bool inIsActive) { m_view->SetActiveUseButton(inIsActive); }
    void SetAvailableUseButton(bool inIsAvailable) { m_view->SetAvailableUseButton(inIsAvailable); }

    const Observable<Unit>& OnClickObservable() const { return m_view->OnClickObservable(); }
    const Observable<Unit>& OnClickBuyButtonObservable() const { return m_view->OnClickBuyButtonObservable(); }
    const Observable<Unit>& OnClickUseButtonObservable() const { return m_view->OnClickUseButtonObservable(); }

private:
    Ref<BeforeAfterAmount> m_amount;
    Ref<ItemIconHorizontalView> m_view;
};

}
