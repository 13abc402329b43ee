#pragma once

#include "Scripts/Base/Engine.h"

#include "Engine/Scenes/Component.h"

namespace Engine {
class Animator;
class Text;
}

namespace Morvek {

class MorvekMeter;
class MorvekText;

// A level, the experience within it, and a line about the next level. A union raises it step by step. View:
// UI/Enhancement/LevelGauge.
class LevelGauge final : public Component {
    COMPONENT(LevelGauge, Component)

public:
    struct Growth {
        int levelBefore = 0, levelAfter = 0;
        int expBefore = 0, expAfter = 0;
        int maxLevel = 0;
        std::function<int(int)> expOfLevel; // the whole experience at which a level begins
    };

    void Show(int inLevel, bool inIsRaised, float inFill, std::string inNextLevel);
    void ShowBefore(const Growth& inGrowth);
    // From ShowBefore on: fills once for each level gained, and stays full at the highest.
    Task<> Play(Growth inGrowth, CancellationToken inToken);

private:
    void showLevel(int inLevel, bool inIsRaised, float inFill);
    Task<> fillTo(float inTarget, size_t inStep, CancellationToken inToken);

    Ref<MorvekText> m_levelText;
    Ref<MorvekMeter> m_meter;
    Ref<Text> m_nextLevelText;
    Ref<Animator> m_levelUpAnimator;
    std::vector<float> m_gaugeDurationArray; // seconds for a whole gauge, by step; the last holds for all later ones
};

}
