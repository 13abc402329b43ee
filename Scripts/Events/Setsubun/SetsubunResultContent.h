#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
}

namespace Morvek {

class SpriteNumberSetter;

// How many beans the sortie has brought, from the ogres and from their leader. The player closes it.
class SetsubunResultContent final : public Component {
    COMPONENT(SetsubunResultContent, Component)
public:
    // Loads it below the fade and plays it. It stays, for the caller to cover and remove.
    static Task<> Play(int inOniPoint, int inBossPoint, CancellationToken inToken);

private:
    Task<> playRewardEffect(int inOniPoint, int inBossPoint, CancellationToken inToken);
    Task<> fadeIn(Ref<CanvasGroup> inGroup, CancellationToken inToken);

    float m_showRewardWaitTime = 0.3f, m_fadeAnimTime = 0.25f, m_pointAnimTime = 0.6f;
    Ref<CanvasGroup> m_rewardCanvasGroup, m_oniCanvasGroup, m_bossCanvasGroup;
    Ref<SpriteNumberSetter> m_oniDenominator, m_bossDenominator, m_totalDenominator;
    Ref<Button> m_returnHomeButton;
};

}
