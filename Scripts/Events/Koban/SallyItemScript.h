#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
class Toggle;
}

namespace Morvek {

class Asset;

// The event's first item, which may be used for the next sortie. A menu or a result shows it: Result/SallyItem.
class SallyItemScript final : public Component {
    COMPONENT(SallyItemScript, Component)
public:
    static void SetAssetLoad(std::vector<Asset>& ioAssetList); // its icon
    void Setup();                                              // with as many as the player has by now
    int UseItemId() const;                                     // 0: none is to be used

private:
    Ref<Image> m_itemImage;
    Ref<Text> m_itemNameText, m_itemDescriptionText;
    Ref<Toggle> m_confirmUseItemToggle;
};

}
