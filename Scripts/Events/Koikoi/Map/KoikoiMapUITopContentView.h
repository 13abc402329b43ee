#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

class KoikoiData;
class VisibleAnimator;

// The counters along the top of the map, which the results show too. View: MapUI/Counters.
class KoikoiMapUITopContentView final : public Component {
    COMPONENT(KoikoiMapUITopContentView, Component)
public:
    void Show(const KoikoiData& inData);
    void ShowPoints(const KoikoiData& inData); // without the level and the item
    void SetRemainMoveCount(int inCount);
    void SetTotalOrbCount(int inCount);
    void SetEnemyLevel(const KoikoiData& inData);
    void SetUsingSpecialItem(int inItemId); // 0: none
    Morvek::VisibleAnimator& VisibleAnimator() const;

private:
    Ref<Text> m_remainMoveCountText, m_totalOrbCountText, m_enemyLevelText;
    Ref<GameObject> m_specialItemGO;
    Ref<Text> m_usingSpecialItemText;
    Ref<GameObject> m_specialItemGlowGo;
    Ref<Morvek::VisibleAnimator> m_visibleAnimator;
};

}
