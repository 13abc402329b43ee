/*
 * Puts an item's icon and name next to a BeforeAfterAmount. ItemIconAmount takes one
 * ItemIconAmountData and spreads it over its three parts, so icon, cost and count describe the
 * same item.
 */
#pragma once

#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class IAssetContainer;

class ItemIconView final : public Component {
    COMPONENT(ItemIconView, Component)
public:
    void Set(const std::string& inName, Ref<Sprite> inSprite);
    void SetActive(bool inIsActive) { m_rootGO->SetActive(inIsActive); }

private:
    Ref<Image> m_iconImage;
    // May be absent in layouts that show no name; Set then changes the icon alone.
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
    // The container is used during the call, and this class keeps no reference to it.
    void SetAmount(const ItemIconAmountData& inData, const IAssetContainer& inAssets, MorvekColorTextEnum inColor);
    void SetBeforeAfter(const ItemIconAmountData& inData);
    void SetBeforeAfter(const ItemIconAmountData& inData, const IAssetContainer& inAssets);
    // To hide the after count, call this after SetBeforeAfter, which sets the visibility itself.
    void SetShowAfter(bool inIsShown) { m_amount->SetShowAfter(inIsShown); }

private:
    void setIcon(const ItemIconAmountData& inData, const IAssetContainer* inAssets);

    Ref<ItemIconAmountView> m_view;
    Ref<ItemIconView> m_iconView;
    Ref<BeforeAfterAmount> m_amount;
};

}
