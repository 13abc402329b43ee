#pragma once

#include "Scripts/Records/Sorties/ControllerHanabi.h"
#include "Scripts/Scenes/Events/QuestMap/PointResultPanel.h"

namespace Morvek {

class OneShotAnimator;

// What a sortie's points have come to. After a tap there are fireworks.
class HanabiResultPanel final : public PointResultPanel {
    COMPONENT(HanabiResultPanel, PointResultPanel)
public:
    static const std::string NAME; // among the overlays below the fade

    // Loads it and plays it. It stays, for the caller to cover and remove.
    static Task<> Play(ControllerHanabi::RSettleUp inSettleUp, bool inIsWin, CancellationToken inToken);

private:
    Task<> load(bool inIsWin, CancellationToken inToken);
    Task<> play(CancellationToken inToken);
    Task<> countUp(CancellationToken inToken);

    Ref<Text> m_panelHeadText;
    Ref<Image> m_bgImage;
    Ref<OneShotAnimator> m_fireworks;

    ControllerHanabi::RSettleUp m_settleUp;
};

}
