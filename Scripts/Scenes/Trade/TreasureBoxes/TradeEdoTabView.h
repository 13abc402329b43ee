#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoModel.h"

namespace Engine {
class Text;
}

namespace Morvek {

class Asset;
class ItemIconView;

// The numbers of the treasure tab.
class TradeEdoTabView final : public Component {
    COMPONENT(TradeEdoTabView, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void ShowItems(const TradeEdoModel& inModel); // the keys and the reset items that the player has
    void ShowRoom(const TreasureRoomData& inRoom, int inKeyCost);

private:
    Ref<ItemIconView> m_keyItem, m_resetItem;
    Ref<Text> m_keyAmountText, m_resetAmountText;
    Ref<Text> m_requiredKeysText, m_maximumNeededKeysText;
    Ref<Text> m_remainingBoxesText, m_remainingBoxesTotalText;
    Ref<Sprite> m_keyPointItemSprite, m_resetItemSprite;
};

}
