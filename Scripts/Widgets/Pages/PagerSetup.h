#pragma once

#include "Scripts/Widgets/Pages/ArrowController.h"
#include "Scripts/Widgets/Pages/PageScrollRect.h"
#include "Scripts/Widgets/Pages/PageTypeBase.h"
#include "Scripts/Widgets/Pages/PagerController.h"

namespace Morvek {

// Builds a paged view from its templates: the view, three pages and, if wanted, arrows and a number bar. Whoever owns
// it fills the pages whenever the view tells of a change, and turns, locks and loops it through GetPageScrollRect.
class PagerSetup {
public:
    static constexpr int PAGE_MAX_AMOUNT = 3;
    static constexpr int PAGE_LEFT = 0;
    static constexpr int PAGE_CENTER = 1;
    static constexpr int PAGE_RIGHT = 2;

    void AddViewerAsset(Ref<GameObject> inPrefab) { m_viewerPrefab = inPrefab; }
    void AddPagerAsset(Ref<GameObject> inPrefab) { m_pagerPrefab = inPrefab; }
    void AddArrowAsset(Ref<GameObject> inPrefab) { m_arrowPrefab = inPrefab; }

    // Each page has the given size, or that of the parent.
    const std::vector<Ref<PageTypeBase>>& Initialize(GameObject& inScrollViewTrans, GameObject& inScrollPagePrefab,
                                                     Vec2 inScrollViewSize,
                                                     const std::optional<ArrowDataSetup>& inArrowSetup,
                                                     const std::string& inPrefixName,
                                                     const std::optional<PagerDataSetup>& inPagerSetup = {});

    PageScrollRect& GetPageScrollRect() const { return *m_pageScroll; }
    const Ref<PagerController>& PageControllerClass() const { return m_pageController; } // the number bar, if any
    // None when the page is of another kind.
    template<std::derived_from<PageTypeBase> T>
    T* GetPageType(int inSlot) const
    {
        return dynamic_cast<T*>(m_pageTypeList[size_t(inSlot)].Get());
    }

    void SetPageAmount(int inCount) const { m_pageScroll->UpdatePageAmount(inCount); }
    void UpdatePage(int inPage) const { m_pageScroll->UpdatePage(inPage); }
    int GetCurrentPage() const { return m_pageScroll->GetCurrentPage(); }
    int GetPageCount() const { return m_pageScroll->GetPageCount(); }
    // The nearest page that the number bar offers below or above the present one; at its ends, as the view loops.
    int GetPrevPageIndex() const;
    int GetNextPageIndex() const;

private:
    Ref<GameObject> m_viewerPrefab;
    Ref<GameObject> m_pagerPrefab;
    Ref<GameObject> m_arrowPrefab;
    Ref<PageScrollRect> m_pageScroll;
    Ref<PagerController> m_pageController;
    std::vector<Ref<PageTypeBase>> m_pageTypeList; // left, centre, right
};

}
