#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Text;
}

namespace Morvek {

// A line that tells in English what an effect's lettering says. View: UI/Subtitle/BattleSubtitle.
class BattleSubtitle final : public Component {
    COMPONENT(BattleSubtitle, Component)

public:
    static constexpr float FADE_TIME = 0.2f;

    // Takes over from a line that is still there. The delay doesn't follow the battle's speed.
    void Initialize(const std::string& inSubtitleText, float inAnimationTime, float inStartDelay,
                    std::function<void()> inCompleteCallback);

protected:
    void awake() override;

private:
    Task<> play(float inAnimationTime, float inStartDelay, std::function<void()> inCompleteCallback,
                CancellationToken inToken);

    Ref<Text> m_subtitleText;
    Ref<CanvasGroup> m_canvasGroup;
    CancellationSource m_playing;
};

}
