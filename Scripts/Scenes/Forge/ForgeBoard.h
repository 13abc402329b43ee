/*
 * Declares the component that holds the forge's tabs together and lets a caller note where the
 * player was and lead back there. All tabs work on one shared ForgeData, handed over before
 * anything else.
 */
#pragma once

#include "Scripts/Scenes/Forge/ForgeData.h"

namespace Engine {
class Button;
}

namespace Morvek {

class Asset;
class ConsumeResourcesTabView;
class DismantleSwordTabView;
class ForgeStateTabView;
class HeaderMileagePoint;
class MorvekHeader;
class MorvekTab;

// The three tabs of the forge, and the strip above them.
class ForgeBoard final : public Component {
    COMPONENT(ForgeBoard, Component)
public:
    // The first two share the forging button of the bar.
    enum class TabType { ForgeState, ConsumeResources, DismantleSword };
    struct Place {
        TabType InitTab = TabType::ForgeState;
        // Keeps the value of the last recipe opened, so it has a meaning only together with
        // ConsumeResources.
        bool IsMultiple = false;
        int SelectSlotIndex = 0; // 0 for none
    };

    // In this order, with the loading before the last.
    void SetForgeData(Shared<ForgeData> inForgeData);
    void SetAssetList(std::vector<Asset>& ioAssetList) const;
    void Initialize();

    Place CurrentPlace() const;
    // Call it after Initialize, which would otherwise switch back to the slots.
    void ReturnTo(Place inPlace);
    void UpdateContent() const; // items have come

private:
    void update() override;

    void initializeHeader();
    void showMaxSword() const;
    void activeForgeStateTab();
    void setConsumableTab(bool inIsMultiple);
    void activeDismantleSwordTab();
    void activeTabView(TabType inTab);

    Ref<MorvekHeader> m_morvekHeader;
    Ref<MorvekTab> m_morvekTab; // forging, dismantling
    Ref<Button> m_forgeTab;
    Ref<ForgeStateTabView> m_forgeStateTabView;
    Ref<ConsumeResourcesTabView> m_consumeResourcesTabView;
    Ref<DismantleSwordTabView> m_dismantleSwordTabView;
    Ref<Text> m_swordNumText, m_maxSwordText;
    Ref<HeaderMileagePoint> m_headerMileagePoint;

    Shared<ForgeData> m_forgeData;
    // Changed only by activeTabView, so it matches the view that is shown.
    TabType m_selfTabType = TabType::ForgeState;
    bool m_isInMultiple = false;
};

}
