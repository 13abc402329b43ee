#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Api/Repository/Records/ControllerHanabi.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class MorvekButton;
class OneShotAnimator;

// A reward for so many points. Its medium icon must be loaded.
class HanabiResultRewardItem final : public Component {
    COMPONENT(HanabiResultRewardItem, Component)
public:
    void Initialize(const ControllerSally::RPointRewardInSword& inReward);
    void FadeItem(float inAlpha);

private:
    Ref<Image> m_itemImage;
    Ref<Text> m_itemText, m_rewardPointText;
    Ref<CanvasGroup> m_rewardCG;
};

// What a sortie's points have come to: the sums count up, the rewards follow, and the swords among them introduce
// themselves. After a tap there are fireworks.
class HanabiResultPanel final : public Component {
    COMPONENT(HanabiResultPanel, Component)
public:
    static const std::string NAME; // among the overlays below the fade

    // Loads it and plays it. It stays, for the caller to cover and remove.
    static Task<> Play(ControllerHanabi::RSettleUp inSettleUp, bool inIsWin, CancellationToken inToken);

private:
    Task<> load(bool inIsWin, CancellationToken inToken);
    Task<> play(CancellationToken inToken);
    Task<> countUp(CancellationToken inToken);
    Task<> showRewards(CancellationToken inToken);
    Task<> introduceSwords(CancellationToken inToken);

    Ref<Text> m_panelHeadText, m_getPointText, m_totalPointText;
    Ref<CanvasGroup> m_canvasGroup;
    Ref<Image> m_bgImage;
    Ref<GameObject> m_noRewardGO;
    Ref<RectTransform> m_rewardListFrame;
    Ref<HanabiResultRewardItem> m_rewardItemPrefab;
    int m_itemDisplayCount = 4; // from then on the list scrolls
    Ref<MorvekButton> m_tapButton;
    Ref<OneShotAnimator> m_fireworks;

    ControllerHanabi::RSettleUp m_settleUp;
};

}
