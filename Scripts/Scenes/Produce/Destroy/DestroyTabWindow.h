/*
 * Declares the dismantling tab, which joins a selectable list to its buttons and resource labels
 * through a shared ProduceEquipData.
 */
#pragma once

#include "Scripts/Scenes/Produce/ProduceEquipData.h"

namespace Engine {
class Button;
}

namespace Morvek {

class Asset;
class ScrollviewProduceChangeEquip;

// Turns soldiers that no sword leads back into resources.
class DestroyTabWindow final : public Component {
    COMPONENT(DestroyTabWindow, Component)
public:
    static void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // Has to come before ChangeTab and before any press, as it fills the list and keeps the data
    // that the handlers read.
    void Initialize(Shared<ProduceEquipData> inData);
    void ChangeTab() const; // it is shown

private:
    void showChoice() const;
    Task<> confirmAndDestroy(CancellationToken inToken);

    Ref<ScrollviewProduceChangeEquip> m_scrollviewProduceChangeEquip;
    Ref<Button> m_destroyButton, m_deselectAllButton, m_changeButton;
    std::vector<Ref<Text>> m_resourceTexts; // by ResourceType

    Shared<ProduceEquipData> m_produceEquipData;
};

}
