#pragma once

#include "Scripts/Common/Widgets/Pages/ArrowController.h"
#include "Scripts/Common/Widgets/Pages/PageScrollRect.h"
#include "Scripts/Common/Widgets/Pages/PageTypeBase.h"

namespace Morvek {

// Builds a paged view from its templates: the view, three pages and, if wanted, arrows.
class PagerSetup {
public:
    static constexpr int PAGE_MAX_AMOUNT = 3;
    static constexpr int PAGE_LEFT = 0;
    static constexpr int PAGE_CENTER = 1;
    static constexpr int PAGE_RIGHT = 2;

    void AddViewerAsset(Ref<GameObject> inPrefab) { m_viewerPrefab = inPrefab; }
    void AddArrowAsset(Ref<GameObject> inPrefab) { m_arrowPrefab = inPrefab; }

    // Each page has the given size, or that of the parent.
    const std::vector<Ref<PageTypeBase>>& Initialize(GameObject& inScrollViewTrans, GameObject& inScrollPagePrefab,
                                                     Vec2 inScrollViewSize,
                                                     const std::optional<ArrowDataSetup>& inArrowSetup,
                                                     const std::string& inPrefixName);

    PageScrollRect& GetPageScrollRect() const { return *m_pageScroll; }
    // None when the page is of another kind.
    template<std::derived_from<PageTypeBase> T>
    T* GetPageType(int inSlot) const
    {
        return dynamic_cast<T*>(m_pageTypeList[size_t(inSlot)].Get());
    }

private:
    Ref<GameObject> m_viewerPrefab;
    Ref<GameObject> m_arrowPrefab;
    Ref<PageScrollRect> m_pageScroll;
    std::vector<Ref<PageTypeBase>> m_pageTypeList; // left, centre, right
};

}
