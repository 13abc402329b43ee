/*
 * Slides a tab out with a column of banners and back again. The Initialize overloads attach
 * behaviours that are handed the banner prefab and the container, whose children are later counted
 * as banners. A switch of the base class starts open or close. Opening activates the column, waits
 * for its layout, sizes and places it, then slides by its width; closing slides back and then
 * deactivates it. Since the state can change during a wait, both check IsOn again before they go
 * on.
 */
#include "Scripts/Scenes/Home/Interface/HomeTabButtonControllerWithMiniBanner.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Layout/Row.h"
#include "Scripts/Scenes/Home/Banners/CampaignMiniBannerBehaviours.h"
#include "Scripts/Scenes/Home/Banners/EventMiniBannerBehaviour.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Interface/AreaSensor.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(HomeTabButtonControllerWithMiniBanner, m_areaSensor, m_bannerPrefab, m_bannerContentRT,
     m_bannerContainerCanvasGroup, m_bannerContainerGO, m_scrollBarRT, m_viewPortRT, m_scrollRect,
     m_bannerContentCanvas, m_horizontalLayoutGroup, m_verticalLayoutGroup, m_transitTime)

void HomeTabButtonControllerWithMiniBanner::awake()
{
    // The base has to run too: it sets the images and makes the button answer taps.
    HomeTabButtonController::awake();
    m_bannerContentRT->GetGameObject().SetActive(false);
    // The task is not awaited here, so it runs under the token of this component's own
    // destruction.
    answer(OnSwitchedObservable(),
           [this](bool isOn) { (isOn ? open(DestroyToken()) : close(DestroyToken())).Forget(); });
}

const AreaSensor& HomeTabButtonControllerWithMiniBanner::AreaSensor() const { return *m_areaSensor; }

Task<> HomeTabButtonControllerWithMiniBanner::Initialize(HomeIndexApi::RMiniBanner inMiniBanner,
                                                         CancellationToken inToken)
{
    return GetGameObject().AddComponent<EventMiniBannerBehaviour>().Initialize(
        std::move(inMiniBanner), {m_bannerPrefab, m_bannerContainerGO}, inToken);
}

Task<> HomeTabButtonControllerWithMiniBanner::Initialize(std::vector<HomeIndexApi::REventReserve> inReserves,
                                                         std::vector<HomeIndexApi::REventSerialCode> inSerialCodes,
                                                         Maybe<HomeIndexApi::RServiceAnnounce> inServiceAnnounce,
                                                         CancellationToken inToken)
{
    const MiniBannerColumn column {m_bannerPrefab, m_bannerContainerGO};
    // Awaited one after another, so the kinds are set up in a fixed order: reserves, serial codes,
    // then the service announcement.
    co_await GetGameObject().AddComponent<EventReserveMiniBannerBehaviour>().Initialize(inReserves, column, inToken);
    co_await GetGameObject().AddComponent<EventSerialCodeMiniBannerBehaviour>().Initialize(inSerialCodes, column,
                                                                                           inToken);
    if (HomeSceneUtil::HasServiceAnnounceMiniBanner())
        co_await GetGameObject().AddComponent<ServiceAnnounceMiniBannerBehaviour>().Initialize(*inServiceAnnounce,
                                                                                               column, inToken);
}

Task<> HomeTabButtonControllerWithMiniBanner::open(CancellationToken inToken)
{
    // The lock is a local of the coroutine and lasts through its waits until it returns.
    const InputLock lock;
    m_bannerContentRT->GetGameObject().SetActive(true);
    // Keeps the column unseen during the frame in which it is active but not yet sized and placed.
    m_bannerContainerCanvasGroup->SetAlpha(0);
    co_await NextFrame(inToken, Phase::EndOfFrame); // the column is laid out by then
    if (!IsOn())
        co_return;
    // The size comes first: setContentPos measures the resulting lower edge, and the slide uses
    // the resulting width.
    setContentSize(bannerCount());
    setContentPos();
    HomeSceneUtil::RegisterCanvasOrder(*m_bannerContentCanvas);
    co_await slide(m_bannerContentRT->Size().x, 1, Ease::OutCubic, inToken);
}

Task<> HomeTabButtonControllerWithMiniBanner::close(CancellationToken inToken)
{
    const InputLock lock;
    co_await slide(0, 0, Ease::OutQuad, inToken);
    if (IsOn())
        co_return; // opened again meanwhile
    HomeSceneUtil::UnregisterCanvasOrder(*m_bannerContentCanvas);
    m_bannerContentRT->GetGameObject().SetActive(false);
}

Task<> HomeTabButtonControllerWithMiniBanner::slide(float inFromRest, float inAlpha, Ease inFadeEase,
                                                    CancellationToken inToken)
{
    RectTransform& tab = GetRectTransform();
    // Remembered at the first slide only, while the tab is still at rest. Read again later, it
    // could catch the tab when open or halfway. With rest at 20 and a width of 300, opening goes
    // to 320 and closing back to 20.
    if (!m_initialAnchoredPositionX)
        m_initialAnchoredPositionX = tab.AnchoredPosition().x;
    // Stops a slide that is still running, so that two don't move the tab at once. SetTarget below
    // ties the new sequence to the tab for the same purpose.
    Tweens::Kill(tab);
    const Shared<Sequence> transit = Tweens::MakeSequence();
    transit->Append(
        Tweens::MoveAnchoredX(tab, *m_initialAnchoredPositionX + inFromRest, m_transitTime)->SetEase(Ease::OutCubic));
    // Join runs the fade alongside the move, not after it.
    transit->Join(Tweens::Fade(*m_bannerContainerCanvasGroup, inAlpha, m_transitTime)->SetEase(inFadeEase));
    transit->SetTarget(&tab);
    co_await transit->Wait(inToken, TweenCancel::KillWithCompletion);
}

void HomeTabButtonControllerWithMiniBanner::setContentSize(int inCount)
{
    const Vec2 banner = m_bannerPrefab->GetRectTransform().Size();
    // There is one gap fewer than visible banners, so at least one banner is expected. With
    // banners 100 high and a gap of 10, two need 210; six are held to four and need 430.
    const float visible = float(std::min(inCount, MAX_VISIBLE_BANNER_COUNT));
    const float height = banner.y * visible + m_verticalLayoutGroup->Gap() * (visible - 1);
    m_viewPortRT->SetSize({banner.x, height});

    // Four banners still fit without scrolling; the bar appears from the fifth.
    const bool scrolls = inCount > MAX_VISIBLE_BANNER_COUNT;
    m_scrollRect->SetAxes(false, scrolls);
    m_scrollBarRT->GetGameObject().SetActive(scrolls);
    m_scrollBarRT->SetSize({m_scrollBarRT->Size().x, height});

    const auto [left, right, top, bottom] = m_horizontalLayoutGroup->Padding();
    // The bar takes up width only when it is shown. With a banner of 300, paddings of 10 on both
    // sides, a bar of 8 and a gap of 4, the column is 332 wide, or 320 without the bar.
    const float bar = scrolls ? m_scrollBarRT->Size().x + m_horizontalLayoutGroup->Gap() : 0;
    m_bannerContentRT->SetSize({left + banner.x + bar + right, top + height + bottom});
}

// A column that would reach below the safe area is raised onto its edge.
void HomeTabButtonControllerWithMiniBanner::setContentPos()
{
    const Canvas& canvas = m_bannerContentCanvas->Root();
    const float bottom = canvas.ToScreen(m_bannerContentRT->WorldCorners().front()).y;
    // Both heights are in screen pixels, and the scale factor turns their difference into canvas
    // units: a safe edge at 60, a column bottom at 20 and a scale of 2 give a lift of 20. A column
    // on or above the edge gives zero or less and isn't moved.
    const float beyond = (Screen::SafeArea().y - bottom) / canvas.ScaleFactor();
    if (beyond > 0)
        m_bannerContentRT->SetAnchoredPosition(m_bannerContentRT->AnchoredPosition() + Vec2 {0, beyond});
}

}
