/*
 * Builds one panel for each news item and keeps the scroll strip, the page dots and the current
 * index in step. Arrows, dots and swipes all end in switchPage, which records the index, moves the
 * dots and plays the sound. The strip's own reports pass through onPanelChanged, which drops those
 * for the page already current. Initialize must have set the model before a page can be turned,
 * because the sound comes from it.
 */
#include "Scripts/Common/WebView/News/NewsBannerContent.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollSnap.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/WebView/News/BannerLoadController.h"
#include "Scripts/Common/WebView/News/NewsBannerPanel.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Pages/PageIndicator.h"

namespace Morvek {

VIEW(NewsBannerContentView, m_prevButton, m_nextButton, m_arrowGO, m_newsEmptyContentGO)
VIEW(NewsBannerContent, m_contentGO, m_scrollSnap, m_pageIndicator, m_view)

const Observable<Unit>& NewsBannerContentView::OnPrevClickObservable() const { return m_prevButton->Clicked(); }
const Observable<Unit>& NewsBannerContentView::OnNextClickObservable() const { return m_nextButton->Clicked(); }
void NewsBannerContentView::SetArrowActive(bool inIsActive) { m_arrowGO->SetActive(inIsActive); }
void NewsBannerContentView::SetNewsEmptyContentActive(bool inIsActive) { m_newsEmptyContentGO->SetActive(inIsActive); }

NewsBannerContent::NewsBannerContent() = default;
// Defined here, where BannerLoadController is a complete type, as the unique_ptr needs it to
// delete the controller.
NewsBannerContent::~NewsBannerContent() = default;

void NewsBannerContent::awake()
{
    answer(m_view->OnPrevClickObservable(), [this] {
        m_scrollSnap->GoToPreviousPanel();
        // Switches at once to the panel the strip is heading for. When the strip then reports that
        // panel, the index already matches and the sound isn't played twice.
        switchPage(m_scrollSnap->TargetPanel());
    });
    answer(m_view->OnNextClickObservable(), [this] {
        m_scrollSnap->GoToNextPanel();
        switchPage(m_scrollSnap->TargetPanel());
    });
    answer(m_scrollSnap->Selecting(), &NewsBannerContent::onPanelChanged);
    // Both events of a swipe go to the same handler. If they name the same panel, the second one
    // changes nothing.
    answer(m_scrollSnap->Centred(), &NewsBannerContent::onPanelChanged);
    answer(m_pageIndicator->OnSelectedObservable(), [this](const int& page) {
        // Choosing the current page neither scrolls nor sounds.
        if (page == m_currIndex)
            return;
        m_scrollSnap->GoToPanel(page);
        switchPage(page);
    });
}

Task<> NewsBannerContent::Initialize(Ref<GameObject> inPanelPrefab, std::vector<NewsBannerData> inNewsList,
                                     CancellationToken inToken)
{
    using Priority = BannerLoadController::TaskPriority;
    m_model = Make<NewsBannerContentModel>(std::move(inNewsList));
    co_await m_model->LoadAsset(inToken);
    m_loadController = std::make_unique<BannerLoadController>();
    for (const NewsBannerData& news : m_model->NewsBannerDataList) {
        const Ref<NewsBannerPanel> panel =
            ObjectUtil::InstantiatePrefabToObject(*inPanelPrefab, *m_contentGO).GetComponent<NewsBannerPanel>();
        Shared<AsyncImage::Handler> picture;
        if (!news.ImageUrl.empty())
            picture = m_loadController->Load(news.ImageUrl, Priority::Low).Get(); // in their order
        // Holds up only the first panel, and only if it has a picture. With three banners the
        // first load is awaited, then the other two are started and their panels set up without
        // waiting. If the first item has no picture, nothing is awaited, because the list is no
        // longer empty when the second comes.
        if (picture && m_panelList.empty())
            co_await picture->WaitForDone(inToken);
        panel->Setup(news, picture);
        // Panels are added in the order of the news, so a position in the list is also the page
        // number.
        m_panelList.push_back(panel);
    }
    setPageCount(int(m_panelList.size()));
}

// Swiping, arrows and dots are of use only from two pages on. With 0 or 1 they are all switched
// off.
void NewsBannerContent::setPageCount(int inCount)
{
    const bool hasSeveral = inCount > 1;
    m_scrollSnap->GetComponent<ScrollView>()->SetAxes(hasSeveral, false);
    m_view->SetArrowActive(hasSeveral);
    m_pageIndicator->SetPageCount(inCount);
    // Goes straight to the indicator and not through switchPage, so showing the first page makes
    // no sound.
    m_pageIndicator->SwitchActivePage(0);
    m_pageIndicator->GetGameObject().SetActive(hasSeveral);
}

void NewsBannerContent::onPanelChanged(int inIndex)
{
    if (inIndex != m_currIndex)
        switchPage(inIndex);
}

void NewsBannerContent::switchPage(int inIndex)
{
    // Stored before the indicator is told, so that a report of the same page coming back finds it
    // current.
    m_currIndex = inIndex;
    m_pageIndicator->SwitchActivePage(inIndex);
    MorvekSoundManager::PlaySe(m_model->PageFeedSeClip);
}

void NewsBannerContent::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

void NewsBannerContent::Clear()
{
    // Empties the member before destroying anything, so the list never holds panels on their way
    // out. The check skips those already gone.
    for (const Ref<NewsBannerPanel>& panel : std::exchange(m_panelList, {})) {
        if (panel)
            Destroy(&panel->GetGameObject());
    }
}

// Lets go of the controller, and its spinner with it, as soon as the component is destroyed.
void NewsBannerContent::onDestroy() { m_loadController.reset(); }

}
