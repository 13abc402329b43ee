/*
 * Declares the banner strip and the view that holds its arrows and its notice for no news.
 * Initialize fills the strip and Clear empties it, while the index, the panels and the model are
 * the state that the turning methods share.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/WebView/News/NewsBannerContentModel.h"

namespace Engine {
class Button;
class ScrollSnap;
}

namespace Morvek {

class BannerLoadController;
class NewsBannerPanel;
class PageIndicator;

class NewsBannerContentView final : public Component {
    COMPONENT(NewsBannerContentView, Component)
public:
    const Observable<Unit>& OnPrevClickObservable() const;
    const Observable<Unit>& OnNextClickObservable() const;
    void SetArrowActive(bool inIsActive);
    void SetNewsEmptyContentActive(bool inIsActive);

private:
    Ref<Button> m_prevButton;
    Ref<Button> m_nextButton;
    Ref<GameObject> m_arrowGO;
    Ref<GameObject> m_newsEmptyContentGO;
};

// The news as a strip of banners, turned by a swipe, by arrows or by its dots.
class NewsBannerContent final : public Component {
    COMPONENT(NewsBannerContent, Component)
public:
    NewsBannerContent();
    // Declared here and defined in the source file, because BannerLoadController is only
    // forward-declared in this header.
    ~NewsBannerContent() override;

    // Done when the first banner can be seen; the others follow by themselves.
    Task<> Initialize(Ref<GameObject> inPanelPrefab, std::vector<NewsBannerData> inNewsList, CancellationToken inToken);
    // Switches the notice alone; the strip itself stays as it is.
    void SetNewsEmptyContentActive(bool inIsEmpty) { m_view->SetNewsEmptyContentActive(inIsEmpty); }
    void SetActive(bool inIsActive);
    // Initialize appends to the panels, so call this before filling the strip again.
    void Clear();

protected:
    void awake() override;
    void onDestroy() override;

private:
    void setPageCount(int inCount);
    void onPanelChanged(int inIndex);
    // Doesn't compare with the current page; callers that may repeat a page check first.
    void switchPage(int inIndex);

    Ref<GameObject> m_contentGO;
    Ref<ScrollSnap> m_scrollSnap;
    Ref<PageIndicator> m_pageIndicator;
    Ref<NewsBannerContentView> m_view;

    // Empty until Initialize, which makes a new one at each call.
    std::unique_ptr<BannerLoadController> m_loadController;
    std::vector<Ref<NewsBannerPanel>> m_panelList;
    Shared<NewsBannerContentModel> m_model;
    // Index into m_panelList of the page last turned to.
    int m_currIndex = 0;
};

}
