/*
 * Shows conquest, repair, duty and forge together and offers a link to the screen of each.
 * Initialize has to run before the numbered rows show any state. Show and Hide return the
 * animator's task, so the caller can wait on it.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class HomeConquestSituation;
class HomeDutySituation;
class HomeForgeSituation;
class HomeRepairSituation;
class MorvekTabButton;
class VisibleAnimator;

// Every timed slot of the castle at a glance, with the ways to their screens. It only reads the player's state.
class HomeSituationPanel final : public Component {
    COMPONENT(HomeSituationPanel, Component)
public:
    void Initialize();
    Task<> Show(CancellationToken inToken);
    Task<> Hide(CancellationToken inToken);
    const Observable<Unit>& OnCloseButtonClickObservable() const;

private:
    void awake() override;
    // Fills the texts and marks as soon as the panel is switched on, not only at the next update.
    void onEnable() override { update(); }
    void update() override;

    Ref<VisibleAnimator> m_visibleAnimator;
    Ref<Button> m_closeButton;
    Ref<MorvekTabButton> m_conquestLinkButton;
    // The order matters: the first row shows party 1, the second party 2.
    std::vector<Ref<HomeConquestSituation>> m_conquestSituationArray;
    Ref<MorvekTabButton> m_repairLinkButton;
    std::vector<Ref<HomeRepairSituation>> m_homeRepairSituationArray;
    Ref<MorvekTabButton> m_dutyLinkButton;
    Ref<Text> m_dutyStatusText;
    std::vector<Ref<HomeDutySituation>> m_homeDutySituationArray; // horses, field, drills
    Ref<MorvekTabButton> m_forgeLinkButton;
    std::vector<Ref<HomeForgeSituation>> m_forgeSituationArray;
};

}
