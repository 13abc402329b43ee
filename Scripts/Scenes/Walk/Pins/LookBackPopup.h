/*
 * Keeps one day's report together with the views that present it. Open takes the report over, and
 * the loading, the filling of the rows, the hooks and the effects all read it from the member. The
 * rows made from the prefab are remembered so that the effects can visit them in pin order.
 */
#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Engine {
class RectTransform;
class Scrollbar;
}

namespace Morvek {

class LookBackReport;
class MorvekText;
class OneShotAnimator;
class SecretaryContents;
class UserExpGauge;

// Looks back on the last day with pins: one after another, and then what they have brought the player.
class LookBackPopup final : public AbstractWalkPicturePopup {
    COMPONENT(LookBackPopup, AbstractWalkPicturePopup)
public:
    using Report = ControllerWalkLookBack::RLookBack;

    // Finishes only after the last effect, not when the popup has opened.
    Task<> Open(Report inReport, CancellationToken inToken);

protected:
    Task<> onOpening(CancellationToken inToken) override;
    Task<> onClosing(CancellationToken inToken) override;

private:
    Task<> loadAssets(CancellationToken inToken);
    void setTitle();
    void setReport();
    Task<> playEffect(CancellationToken inToken);
    Task<> scrollTo(Ref<LookBackReport> inRow, CancellationToken inToken);

    Ref<MorvekText> m_titleText;
    Ref<MorvekText> m_totalWalkPointText;
    Ref<LookBackReport> m_lookBackReportPrefab;
    Ref<GameObject> m_reportParentGO;
    Ref<OneShotAnimator> m_contentAnimator;
    Ref<OneShotAnimator> m_userDataAnimator;
    Ref<Scrollbar> m_scrollbar; // 1: the first pins are seen
    Ref<RectTransform> m_scrollViewPortRect;
    Ref<RectTransform> m_scrollTargetRect;
    float m_scrollbarDuration = 0.2f;
    Ref<UserExpGauge> m_userExpGauge;
    Ref<SecretaryContents> m_secretary;

    // Must be set before the assets are loaded, as its pins decide which are needed.
    Report m_response;
    // In the order of the report's pins, which is also the order of play.
    std::vector<Ref<LookBackReport>> m_lookBackReportList;
};

}
