/*
 * Puts a paged view together from stored templates and looks up the neighbours of its present
 * page. Initialize needs the view's template, and those of the bar and the arrows only if they are
 * wanted. The two lookups read the pages offered by the number bar, so they need a view that was
 * set up with one.
 */
#include "Scripts/Widgets/Pages/PagerSetup.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Utility/ObjectUtil.h"

namespace Morvek {

const std::vector<Ref<PageTypeBase>>& PagerSetup::Initialize(GameObject& inScrollViewTrans,
                                                             GameObject& inScrollPagePrefab, Vec2 inScrollViewSize,
                                                             const std::optional<ArrowDataSetup>& inArrowSetup,
                                                             const std::string& inPrefixName,
                                                             const std::optional<PagerDataSetup>& inPagerSetup)
{
    GameObject& view = ObjectUtil::InstantiatePrefabToObject(*m_viewerPrefab, inScrollViewTrans);
    view.SetName(inPrefixName + "ViewPager");
    m_pageScroll = view.GetComponent<PageScrollRect>();
    if (inPagerSetup) {
        // The false leaves out the buttons for the first and the last page.
        m_pageController = &PagerController::Create(*m_pagerPrefab, *inPagerSetup, false);
        m_pageController->InitializePage(*m_pageScroll);
    }
    if (inArrowSetup)
        ArrowController::Create(*m_arrowPrefab, *inArrowSetup, *m_pageScroll);

    const bool hasSize = inScrollViewSize.Length() > 0;
    m_pageScroll->SetPageSize(hasSize ? inScrollViewSize : inScrollViewTrans.GetRectTransform().Size());
    // The caller gets a reference to this very list, so another Initialize changes what an earlier
    // caller sees.
    m_pageTypeList.clear();
    for (int slot = 0; slot < PAGE_MAX_AMOUNT; ++slot) {
        GameObject& page = ObjectUtil::InstantiatePrefab(inScrollPagePrefab);
        m_pageScroll->AddPageObject(page, slot);
        // The place in the list is the slot number, by which GetPageType finds the page.
        m_pageTypeList.push_back(page.GetComponent<PageTypeBase>());
    }
    return m_pageTypeList;
}

int PagerSetup::GetPrevPageIndex() const
{
    const std::vector<int> pages = m_pageController->OfferedPages();
    // This stops at the first offered page that isn't below the present one, whether or not that
    // one is offered itself. With 0, 2, 5 offered and page 4 present it stops at 5, and the one
    // before is 2.
    const auto present = std::ranges::lower_bound(pages, GetCurrentPage());
    if (present != pages.begin())
        return *std::prev(present);
    return m_pageScroll->IsLoop && !pages.empty() ? pages.back() : 0;
}

int PagerSetup::GetNextPageIndex() const
{
    const std::vector<int> pages = m_pageController->OfferedPages();
    // Unlike lower_bound, this also steps over the present page where it is offered: 0, 2, 5 at
    // page 2 gives 5.
    const auto next = std::ranges::upper_bound(pages, GetCurrentPage());
    if (next != pages.end())
        return *next;
    return m_pageScroll->IsLoop || pages.empty() ? 0 : pages.back();
}

}
