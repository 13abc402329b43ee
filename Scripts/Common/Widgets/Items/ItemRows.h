#pragma once

#include "Engine/UI/Button.h"
#include "Scripts/Common/PlayerState/ItemPossessionData.h"
#include "Scripts/Common/PlayerState/UserItemData.h"
#include "Scripts/Common/Widgets/Items/AmountTexts.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class IAssetContainer;
class MorvekNormalButton;

class ItemIconView final : public Component {
    COMPONENT(ItemIconView, Component)
public:
    void Set(const std::string& inName, Ref<Sprite> inSprite);
    void SetActive(bool inIsActive) { m_rootGO->SetActive(inIsActive); }

private:
    Ref<Image> m_iconImage;
    OptionalRef<Text> m_nameText;
    Ref<GameObject> m_rootGO;
};

// An item's icon and name with its count, or with what a cost or a gain makes of it.
class ItemIconAmount final : public Component {
    COMPONENT(ItemIconAmount, Component)
public:
    void SetAmount(const ItemIconAmountData& inData, MorvekColorTextEnum inColor);
    void SetAmount(const ItemIconAmountData& inData, const IAssetContainer& inAssets, MorvekColorTextEnum inColor);
    void SetBeforeAfter(const ItemIconAmountData& inData);
    void SetBeforeAfter(const ItemIconAmountData& inData, const IAssetContainer& inAssets);
    void SetShowAfter(bool inIsShown) { m_amount->SetShowAfter(inIsShown); }

private:
    void setIcon(const ItemIconAmountData& inData, const IAssetContainer* inAssets);

    Ref<ItemIconView> m_iconView;
    Ref<BeforeAfterAmount> m_amount;
    OptionalRef<Text> m_costText;
};

// A consumable of the player's, with what a cost or a gain would make of it if there is one.
class ItemIconHorizontalData {
public:
    explicit ItemIconHorizontalData(int inItemId);
    explicit ItemIconHorizontalData(UserItemData inItemData);
    ItemIconHorizontalData(UserItemData inItemData, int inCost, bool inIsPlus, std::string inUnit);
    ItemIconHorizontalData(UserItemData inItemData, int inCost, bool inIsPlus, bool inIsShortDescription);
    // For the amounts alone: it knows no item.
    ItemIconHorizontalData(int inItemId, int inCost, bool inIsPlus);

    int Id() const;
    int UserAmount() const { return m_itemData.Num; }
    std::string Name() const;
    std::string Description() const;
    std::string LimitDescription() const;

    std::optional<Morvek::BeforeAfterAmountData> BeforeAfterAmountData;
    void UpdateBeforeAfterAmountData(); // after the count has changed

private:
    UserItemData m_itemData;
    bool m_isShortDescription = false;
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
    void SetSelectFrame(bool inIsSelected);
    // What can't be chosen can be bought, where that is possible.
    void SetButton(bool inIsSelectAvailable, bool inIsShop, bool inIsPurchaseAvailable);
    void SetAvailableSelectButton(bool inIsAvailable);
    void SetActiveShopButton(bool inIsActive);
    void SetActiveUseButton(bool inIsActive);
    void SetAvailableUseButton(bool inIsAvailable);

    const Observable<Unit>& OnClickObservable() const { return m_button->Clicked(); }
    const Observable<Unit>& OnClickBuyButtonObservable() const { return m_buyButton->Clicked(); }
    const Observable<Unit>& OnClickUseButtonObservable() const;

private:
    void setTexts(const std::string& inName, const std::string& inDescription, const std::string& inLimitDescription);

    Ref<BeforeAfterAmount> m_amount;
    Ref<Image> m_iconImage;
    Ref<Text> m_nameText;
    Ref<Text> m_descriptionText;
    Ref<GameObject> m_limitedDescriptionGO;
    Ref<Text> m_limitedDescriptionText;
    Ref<Button> m_button;
    Ref<GameObject> m_selectGO;
    Ref<Button> m_buyButton;
    Ref<MorvekNormalButton> m_useButton;
};

// How many the player has, and of amulets how many no sword wears.
class ItemPossessionContent final : public Component {
    COMPONENT(ItemPossessionContent, Component)
public:
    void Set(const ItemPossessionData& inData);

private:
    Ref<Text> m_possessionTitleText;
    Ref<Text> m_possessionText;
    Ref<Text> m_unequippedText;
    Ref<GameObject> m_rootGO;
    Ref<GameObject> m_unequippedRootGO;
    std::vector<Ref<Text>> m_unitTextArray;
};

// What something needs, beside what the player has of it.
class RequiredItemIconAmountView final : public Component {
    COMPONENT(RequiredItemIconAmountView, Component)
public:
    void SetItem(Ref<Sprite> inSprite, int inRequired, int inPossession);
    void SetItemIcon(Ref<Sprite> inSprite);
    void SetRequiredNum(int inRequired);
    void SetPossessionNum(int inPossession);
    void SetButtonInteractable(bool inIsInteractable) { m_titleButton->SetInteractable(inIsInteractable); }
    const Observable<Unit>& OnButtonClickObservable() const { return m_titleButton->Clicked(); }

private:
    Ref<Image> m_itemIcon;
    Ref<Text> m_requiredNumText;
    Ref<Text> m_possessionNumText;
    Ref<Button> m_titleButton;
};

}
