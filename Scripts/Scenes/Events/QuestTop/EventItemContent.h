#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class Asset;

// A consumable, and how many of it the player has. Its large icon must be loaded.
class EventItemView final : public Component {
    COMPONENT(EventItemView, Component)
public:
    void Show(int inItemId);

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_itemNameText, m_itemAmountText;
};

// A row of them; slots that are left over hide.
class EventItemContent final : public Component {
    COMPONENT(EventItemContent, Component)
public:
    static std::vector<int> ItemsOfEvent(); // the ids of what may be used in the running one
    static void SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inItemIdList); // their icons
    void Initialize(const std::vector<int>& inItemIdList);

private:
    std::vector<Ref<EventItemView>> m_itemArray;
};

}
