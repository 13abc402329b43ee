#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Purchase/Goods/ItemPossessionData.h"

namespace Engine {
class Text;
}

namespace Morvek {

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
    Ref<GameObject> m_unequippedRootGO;
    std::vector<Ref<Text>> m_unitTextArray;
};

// Hidden for what nobody counts.
class ItemPossessionContent final : public Component {
    COMPONENT(ItemPossessionContent, Component)
public:
    void Set(const ItemPossessionData& inData);

private:
    Ref<ItemPossessionView> m_view;
};

}
