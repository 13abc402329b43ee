#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Engine {
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class ResultScreenButton;

// A reward for so many points. Its medium icon must be loaded.
class PointRewardItem final : public Component {
    COMPONENT(PointRewardItem, Component)
public:
    void Initialize(const ControllerSally::RPointRewardInSword& inReward, TermKey inPointFormat);
    void FadeItem(float inAlpha);

private:
    Ref<Image> m_itemImage;
    Ref<Text> m_itemText, m_rewardPointText;
    Ref<CanvasGroup> m_rewardCG;
};

// The base of the panels that tell what a sortie's points have come to: the sums count up, the rewards follow, and the
// swords among them introduce themselves.
class PointResultPanel : public Component {
    COMPONENT(PointResultPanel, Component)
public:
    // Whoever found the hall full is said to wait in the gift box.
    static Task<> IntroduceSword(ControllerSally::RPointRewardInSword inReward, CancellationToken inToken);

protected:
    using Rewards = std::vector<ControllerSally::RPointRewardInSword>;
    static constexpr float APPEAR_SECONDS = 0.3f, POINT_ANIM_TIME = 0.5f, REWARD_ANIM_TIME = 0.3f;
    static constexpr double POINT_WAIT_TIME = 1, TAP_WAIT_TIME = 3;

    static Task<> count(const Ref<Text>& inText, int inFrom, int inTo, const CancellationToken& inToken);
    Task<> showRewards(Rewards inRewards, TermKey inPointFormat, CancellationToken inToken);
    static Task<> introduceSwords(Rewards inRewards, CancellationToken inToken); // each warrior once

    Ref<Text> m_getPointText, m_totalPointText;
    Ref<CanvasGroup> m_canvasGroup;
    Ref<GameObject> m_noRewardGO;
    Ref<RectTransform> m_rewardListFrame;
    Ref<PointRewardItem> m_rewardItemPrefab;
    int m_itemDisplayCount = 4; // from then on the list scrolls
    Ref<ResultScreenButton> m_screenButton;
};

}
