#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

// One reward of a floor. Its large icon must be loaded.
class KobanEventResultItem final : public Component {
    COMPONENT(KobanEventResultItem, Component)
public:
    void ShowItem(const ControllerSally::RReward& inReward);

private:
    Ref<Text> m_itemNumText, m_itemUnitText, m_bonusText;
    Ref<Image> m_itemImage;
    Ref<GameObject> m_bonusGO;
};

// The whole screen that tells which floor was cleared and what it gave, until a tap.
class KobanEventResult final : public Component {
    COMPONENT(KobanEventResult, Component)
public:
    bool IsFinish = false;

    void Initialize();
    void SetTitle();
    void ShowNum(int inFloor);
    void ShowItems(const std::vector<ControllerSally::RReward>& inRewards); // as many as it has slots
    void SetBg(int inBackgroundId); // 0: only the floor, without rewards; 1: a usual floor; 2: the last one

private:
    Ref<GameObject> m_bgNormalGO, m_bgAllGO, m_bgFirstClearGO;
    Ref<RectTransform> m_clearFloorTf;
    Ref<GameObject> m_resultGetTextGO, m_itemsGO;
    Ref<Button> m_eventBgButton;
    Ref<Text> m_floorText, m_titleText;
    std::vector<Ref<KobanEventResultItem>> m_itemArray;
    OptionalRef<GameObject> m_kobanIncreaseGO;
};

}
