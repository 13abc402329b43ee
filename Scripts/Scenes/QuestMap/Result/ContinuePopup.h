#pragma once

#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"

namespace Engine {
class CanvasGroup;
class Image;
class RectTransform;
class Text;
}

namespace Morvek {

class ContinuePopupSwordItem;
class MorvekMeter;
class MorvekOrientationButton;
class VisibleAnimator;

// Asks how a sortie goes on: further, home, or first with supplies. It warns of tired and badly hurt swords, and then
// only tells the choice. Whoever opened it acts on that, and closes it.
class ContinuePopup final : public AbstractPopupWith<ContinuePopupArguments> {
    COMPONENT(ContinuePopup, AbstractPopup)
public:
    // Each when the player has confirmed it.
    const Observable<Unit>& OnPressContinueButtonObservable() const { return m_onPressContinueButtonSubject; }
    const Observable<Unit>& OnPressSpecialContinueObservable() const { return m_onPressSpecialContinueSubject; }
    const Observable<Unit>& OnPressHomeButtonObservable() const { return m_onPressHomeButtonSubject; }
    const Observable<Unit>& OnPressRestartButtonObservable() const { return m_onPressRestartButtonSubject; }
    // At once.
    const Observable<Unit>& OnAnyButtonClickedObservable() const { return m_onAnyButtonClickedSubject; }
    // A restart that costs a pass: what it sends goes on to the warnings, once the player has agreed to pay.
    const Observable<std::function<void()>>& OnTegataUseObservable() const { return m_onTegataUseSubject; }

    // No button does anything until that work has ended, however it ends.
    Task<> HoldButtons(Task<> inWork);
    Task<> CloseContinuePopup(CancellationToken inToken); // it slides out first

protected:
    Task<> onInitialize(Shared<ContinuePopupArguments> inArguments, CancellationToken inToken) override;

private:
    using Press = Task<> (ContinuePopup::*)(CancellationToken);

    void setupButtons();
    void listenTo(const Ref<Button>& inButton, Press inPress);
    Task<> initializeSwords(CancellationToken inToken);
    void updateSwordData();
    void setScreenshot();
    void setupDorvan();

    Task<> pressContinue(CancellationToken inToken);
    Task<> pressRestart(CancellationToken inToken);
    Task<> pressRecover(CancellationToken inToken);
    Task<> pressHome(CancellationToken inToken);
    Task<bool> confirmToGoOn(CancellationToken inToken);
    Task<> confirmRestart(CancellationToken inToken);
    SwordBaseList members() const;
    bool isSeriousInjury() const;

    Ref<Button> m_continueButton, m_recoverButton, m_homeButton, m_restartButton;
    Ref<Text> m_restartButtonText;
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<Image> m_screenshotImage;
    Ref<GameObject> m_screenshotContentGO;
    Ref<RectTransform> m_screenshotFrameRT;
    Ref<GameObject> m_destroyAvailableGO, m_destroyUnavailableGO;
    ScrollviewSwordSettings m_scrollviewSwordSettings;
    Ref<ContinuePopupSwordItem> m_swordPrefab; // the first row
    Ref<GameObject> m_leftAreaContentGO, m_backgroundContentGO, m_appendPrefabGO, m_appendMapUIGO;
    Ref<GameObject> m_dorvanLevelContentGO;
    Ref<Text> m_dorvanLevelText, m_dorvanNameText;
    Ref<MorvekMeter> m_dorvanMeter;
    Ref<VisibleAnimator> m_continueVisibleAnimator;
    Ref<CanvasGroup> m_mainCanvasGroup;

    Subject<> m_onPressContinueButtonSubject, m_onPressSpecialContinueSubject, m_onPressHomeButtonSubject;
    Subject<> m_onPressRestartButtonSubject, m_onAnyButtonClickedSubject;
    Subject<std::function<void()>> m_onTegataUseSubject;
    std::vector<Ref<ContinuePopupSwordItem>> m_swordItemList;
    bool m_isFirstInjuryAdv = true;
    int m_holdCount = 0;
};

}
