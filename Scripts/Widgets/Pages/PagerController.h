#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Grid;
class Sprite;
}

namespace Morvek {

class PageScrollRect;
class PagerHelper;

struct PagerDataSetup;

// The number bar of a paged view: a press goes to that page at once. Without a view it tells its owner of presses and
// is told where it stands. View: UI/Viewpager/Pager.
class PagerController final : public Component {
    COMPONENT(PagerController, Component)
public:
    // Numbers around the present page, or a dot for each object of the view's pool.
    enum Template { TEMPLATE_NORMAL = 1, TEMPLATE_ROUND };
    // How many numbers there can be. Dots have no limit.
    static constexpr int PAGER_AMOUNT_ONE = 1;
    static constexpr int PAGER_AMOUNT_THREE = 3;
    static constexpr int PAGER_AMOUNT_MAX = 5;
    static constexpr int NOT_SPECIFIED_PAGE_NUM = -1;
    enum class PagerButton { Prev, Next, First, Last, None }; // None: a page's own button, which comes with its page
    using LocalCallback = std::function<void(PagerButton, int)>;

    // With the flag, it has buttons for the first and the last page.
    static PagerController& Create(GameObject& inPrefab, const PagerDataSetup& inPagerSetup, bool inIsBtnEnabled);
    void InitializePage(PageScrollRect& inPageScroll);
    void InitializeLocalCallback(LocalCallback inCallback) { m_buttonClickCallback = std::move(inCallback); }
    void UpdateLocalPageValues(int inCurrentPage, int inLastPage);

    void SetActivePage(int inIndex, bool inIsActive);
    void SetPageCellSize(float inCellSize, float inSpacing); // 0: as it is
    const std::vector<Ref<PagerHelper>>& GetPagerNumberArray() const { return m_pagerNumberArray; }
    // Those that a button which can be pressed stands for, from the lowest.
    std::vector<int> OfferedPages() const;

private:
    void createPageButtons(int inCount);
    void initializeMoveButtons();
    void updatePage();
    void updateDots();
    void updateMoveButtons(int inCurrentPage, int inLastPage);
    void updateLockStatus(bool inIsLocked);
    void onPress(PagerButton inButton, int inPageId);
    void turnView(PagerButton inButton, int inPageId);

    Ref<PagerHelper> m_centerPagePrefab;
    Ref<PagerHelper> m_leftMoveAll;
    Ref<PagerHelper> m_leftMoveOne;
    Ref<PagerHelper> m_rightMoveOne;
    Ref<PagerHelper> m_rightMoveAll;
    Ref<Grid> m_gridLayoutClass;
    Ref<Sprite> m_roundNormal;
    Ref<Sprite> m_roundHighlight;
    Ref<Sprite> m_roundDisable;

    Ref<PageScrollRect> m_pageScrollClass;
    std::vector<Ref<PagerHelper>> m_pagerNumberArray;
    Template m_currentTemplate = TEMPLATE_NORMAL;
    bool m_isBtnEnabled = false;
    bool m_isLocked = false;
    std::function<void()> m_soundCallback;
    LocalCallback m_buttonClickCallback;
};

struct PagerDataSetup {
    Ref<GameObject> ParentTrans;
    std::function<void()> SoundCallback; // of a press
    int PagerNumberAmount = PagerController::PAGER_AMOUNT_MAX;
    float CellSize = 0; // 0: as the template has it
    float Spacing = 0;  // likewise
    PagerController::Template Template = PagerController::TEMPLATE_NORMAL;
};

}
