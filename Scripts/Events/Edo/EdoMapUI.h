#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class EdoData;
class MorvekOrientationButton;
class MorvekText;
class SingleItemUsePopup;
class VisibleAnimator;

// What lies over the board of a free search: the points that are left, the keys, and the plums that give more points.
class EdoMapUI final : public AbstractEventMapUI {
    COMPONENT(EdoMapUI, AbstractEventMapUI)
public:
    Task<> Initialize(Shared<EdoData> inData, CancellationToken inToken); // hides it
    Task<> ShowUI(CancellationToken inToken);                             // without points, it offers a plum
    Task<> HideUI(CancellationToken inToken);

    const Observable<Unit>& OnPressHomeButtonObservable() const { return m_onPressHomeButtonSubject; } // agreed to
    const Observable<Unit>& OnUpdateRecoverActionObservable() const { return m_onUpdateRecoverActionSubject; }

private:
    void awake() override;
    void showPoints();
    std::pair<std::string, std::string> recoveryTexts() const; // the question, and what there is to mind
    Task<> openSupply(CancellationToken inToken);
    Task<> popupRessurectProcess(CancellationToken inToken);
    Task<> eat(Ref<SingleItemUsePopup> inPopup, CancellationToken inToken);
    Task<> decline(Ref<SingleItemUsePopup> inPopup, CancellationToken inToken);
    Task<> sendRecoveryMovement(CancellationToken inToken);

    Ref<MorvekText> m_pointText;
    Ref<GameObject> m_bonusItemGO;
    Ref<Text> m_bonusItemText, m_obtainedKeyAmountText;
    Ref<Button> m_recoverButton, m_recoverActionButton, m_homeButton;
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<VisibleAnimator> m_visibleAnimator;

    Shared<EdoData> m_edoData;
    Subject<> m_onPressHomeButtonSubject, m_onUpdateRecoverActionSubject;
};

}
