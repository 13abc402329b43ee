#pragma once

#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"

namespace Engine {
class Button;
class Camera;
class RawImage;
class RenderTarget;
class Text;
}

namespace Morvek {

class DefensiveBattleTegataContent;
class EventItemContent;
class MorvekOrientationButton;

// The raid on the earlier quest top: its battlefront at this hour, the passes and the items. Sorties begin on the
// raid's own screen.
class RaidQuestTop final : public AbstractEventQuestTop {
    COMPONENT(RaidQuestTop, AbstractEventQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const Host& inHost) override;

private:
    void onEnable() override;
    void onDisable() override;
    void onDestroy() override;
    void showBattlefront(const OrderedMap<int, ControllerRaid::RField>& inLines);

    Ref<EventItemContent> m_eventItemList;
    Ref<DefensiveBattleTegataContent> m_tegataContent;
    Ref<RawImage> m_areaContentImage;
    Ref<RenderTarget> m_renderTexture; // what the battlefront's camera sees
    Ref<Button> m_openCommonPurchaseButton;
    Ref<Text> m_detailText;
    Ref<MorvekOrientationButton> m_tipsButton;

    Ref<GameObject> m_3dRootPrefab, m_battlefrontPrefab;
    Ref<GameObject> m_3dRoot; // the battlefront,
    Ref<Camera> m_3dCamera;   // and who looks at it
};

}
