/*
 * Rows for one item: its icon and name, what it costs, how many the player has, and what a price
 * or a gain makes of that number. The composite rows hold references to smaller views, so each
 * label or image belongs to one view and a row is filled through its Set methods. Views that can
 * be hidden keep a root object for it, and switching that root shows or hides the whole view at
 * once.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Scripts/Common/PlayerState/ItemPossessionData.h"
#include "Scripts/Common/Widgets/Items/AmountTexts.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class IAssetContainer;

// The name label is optional, so a prefab may carry the icon alone, and code that touches
// m_nameText has to check it first.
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

// What something costs.
class ItemIconAmountView final : public Component {
    COMPONENT(ItemIconAmountView, Component)
public:
    void Set(const ItemIconAmountData& inData);

private:
    OptionalRef<Text> m_costText;
};

// An item's icon and name with its count, or with what a cost or a gain makes of it.
class ItemIconAmount final : public Component {
    COMPONENT(ItemIconAmount, Component)
public:
    void SetAmount(const ItemIconAmountData& inData, MorvekColorTextEnum inColor);
    void SetAmount(const ItemIconAmountData& inData, const IAssetContainer& inAssets, MorvekColorTextEnum inColor);
    void SetBeforeAfter(const ItemIconAmountData& inData);
    void SetBeforeAfter(const ItemIconAmountData& inData, const IAssetContainer& inAssets);
    // Goes to the before-and-after part alone; the icon and the cost view keep their state.
    void SetShowAfter(bool inIsShown) { m_amount->SetShowAfter(inIsShown); }

private:
    // The container is a pointer here, where the public overloads take a reference, so null can
    // stand for the overloads that have none.
    void setIcon(const ItemIconAmountData& inData, const IAssetContainer* inAssets);

    Ref<ItemIconAmountView> m_view;
    Ref<ItemIconView> m_iconView;
    Ref<BeforeAfterAmount> m_amount;
};

// How many the player has, and of amulets how many no sword wears.
class ItemPossessionView final : public Component {
    COMPONENT(ItemPossessionView, Component)
public:
    void Set(bool inIsAmulet, int inPossession, int inUnequipped, const std::string& inUnit);
    void SetActive(bool inIsActive) { m_rootGO->SetActive(inIsActive); }

private:
    Ref<Text> m_possessionTitleText;
    Ref<Text> m_possessionText;
    Ref<Text> m_unequippedText;
    Ref<GameObject> m_rootGO;
    // A root of its own lets the unequipped line be hidden while the possession line stays.
    Ref<GameObject> m_unequippedRootGO;
    std::vector<Ref<Text>> m_unitTextArray;
};

class ItemPossessionContent final : public Component {
    COMPONENT(ItemPossessionContent, Component)
public:
    void Set(const ItemPossessionData& inData);

private:
    Ref<ItemPossessionView> m_view;
};

// What something needs, beside what the player has of it.
class RequiredItemIconAmountView final : public Component {
    COMPONENT(RequiredItemIconAmountView, Component)
public:
    void SetItem(Ref<Sprite> inSprite, int inRequired, int inPossession);
    // This and the next two setters each change one part of what SetItem takes together.
    void SetItemIcon(Ref<Sprite> inSprite);
    void SetRequiredNum(int inRequired);
    void SetPossessionNum(int inPossession);
    void SetButtonInteractable(bool inIsInteractable) { m_titleButton->SetInteractable(inIsInteractable); }
    // The clicks come from the same button that SetButtonInteractable locks.
    const Observable<Unit>& OnButtonClickObservable() const { return m_titleButton->Clicked(); }

private:
    Ref<Image> m_itemIcon;
    Ref<Text> m_requiredNumText;
    Ref<Text> m_possessionNumText;
    Ref<Button> m_titleButton;
};

}
