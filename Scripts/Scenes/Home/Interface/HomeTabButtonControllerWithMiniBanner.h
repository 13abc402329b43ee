#pragma once

#include "Engine/Animation/Ease.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Scenes/Home/Interface/HomeTabButtonController.h"

namespace Engine {
class Canvas;
class CanvasGroup;
class Column;
class Row;
class ScrollView;
}

namespace Morvek {

class AreaSensor;

// A tab at the screen's edge that slides in with a column of small banners behind it.
class HomeTabButtonControllerWithMiniBanner final : public HomeTabButtonController {
    COMPONENT(HomeTabButtonControllerWithMiniBanner, HomeTabButtonController)
public:
    static constexpr int MAX_VISIBLE_BANNER_COUNT = 4; // more of them scroll

    // As the event tab, or as the other tab. A banner that can't be made is reported and left out.
    Task<> Initialize(HomeIndexApi::RMiniBanner inMiniBanner, CancellationToken inToken);
    Task<> Initialize(std::vector<HomeIndexApi::REventReserve> inReserves,
                      std::vector<HomeIndexApi::REventSerialCode> inSerialCodes,
                      Maybe<HomeIndexApi::RServiceAnnounce> inServiceAnnounce, CancellationToken inToken);
    bool HasBanners() const { return bannerCount() > 0; }
    const Morvek::AreaSensor& AreaSensor() const;

private:
    void awake() override;
    int bannerCount() const { return int(m_bannerContainerGO->Children().size()); }
    Task<> open(CancellationToken inToken);
    Task<> close(CancellationToken inToken);
    Task<> slide(float inFromRest, float inAlpha, Ease inFadeEase, CancellationToken inToken);
    void setContentSize(int inCount);
    void setContentPos();

    Ref<Morvek::AreaSensor> m_areaSensor;
    Ref<GameObject> m_bannerPrefab;
    Ref<RectTransform> m_bannerContentRT; // the column with its bar
    Ref<CanvasGroup> m_bannerContainerCanvasGroup;
    Ref<GameObject> m_bannerContainerGO;
    Ref<RectTransform> m_scrollBarRT;
    Ref<RectTransform> m_viewPortRT;
    Ref<ScrollView> m_scrollRect;
    Ref<Canvas> m_bannerContentCanvas;
    Ref<Row> m_horizontalLayoutGroup;
    Ref<Column> m_verticalLayoutGroup;
    float m_transitTime = 0.2f;

    std::optional<float> m_initialAnchoredPositionX;
};

}
