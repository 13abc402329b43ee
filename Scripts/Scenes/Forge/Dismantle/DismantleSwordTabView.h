/*
 * Declares the view between the forge's shared data and the scrolling list of swords to dismantle.
 * ForgeBoard hands it the data, collects its assets, initializes it and refreshes it on each
 * change of tab.
 */
#pragma once

#include "Scripts/Scenes/Forge/Dismantle/ForgeDismantleData.h"
#include "Scripts/Scenes/Forge/ForgeData.h"

namespace Engine {
class Button;
class Toggle;
}

namespace Morvek {

class Asset;
class ScrollviewDismantleSword;

// Turns spare swords back into resources.
class DismantleSwordTabView final : public Component {
    COMPONENT(DismantleSwordTabView, Component)
public:
    void SetForgeData(Shared<ForgeData> inForgeData);
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void Initialize();
    void UpdateScrollView() const;

private:
    void showChoice() const;
    Task<> confirmAndDismantle(CancellationToken inToken);
    Task<> dismantle(CancellationToken inToken);

    Ref<Button> m_cancelAllButton, m_selectAllButton, m_dismantleButton;
    Ref<Text> m_selectNumText, m_selectMaxText;
    Ref<Toggle> m_lockFilterToggle;
    Ref<ScrollviewDismantleSword> m_scrollview;

    Shared<ForgeData> m_forgeData;
    // Null until SetForgeData makes it; the list and its rows hold the same object.
    Shared<ForgeDismantleData> m_dismantleData;
    // Filled by the loading that SetAssetLoad queues.
    Ref<AudioClip> m_dismantleSound;
};

}
