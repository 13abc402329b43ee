#pragma once

#include "Engine/UI/Controls/ScrollView.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

// Shows one page at a time, however many there are. Three slots lie side by side, of which the middle one is seen;
// after each turn the content stands in the middle again, and whoever owns the pages fills the slots anew. A pool, an
// object for each page, is placed into them by itself: its inactive objects are pages that can't be turned to.
class PageScrollRect final : public ScrollView {
    COMPONENT(PageScrollRect, ScrollView)
public:
    // Waits to be turned; has been turned, but nobody knows; all have been told in this frame.
    enum class ScrollStatusEnum { Scrolling, Complete, Finished };

    void SetPageSize(Vec2 inSize);
    void AddPageObject(GameObject& inObject, int inSlot); // once for each slot, from the left
    void UpdatePageAmount(int inCount) { m_pageCount = std::max(inCount, 1); }
    void AddPool(std::vector<Ref<GameObject>> inObjects);
    void RemovePool();
    bool IsPoolActive(int inIndex) const;

    // At once. What can't be shown changes nothing, but UpdatePage then tells of the present page again.
    void MovePage(int inPage);
    void UpdatePage(int inPage);
    // As a finger would.
    void NextPage() { turn(1); }
    void PrevPage() { turn(-1); }

    void SetLock(bool inIsLocked);
    void SetCanShowDraggingAnimation(bool inIsShown) { m_canShowDraggingAnimation = inIsShown; }
    // While a page turns: blocks every touch of the game, or only those of this view.
    void SetSceneManagerMaskLock(bool inIsWhole) { m_canUseSceneLock = inIsWhole; }
    void SetThreshold(float inPart) { Threshold = std::clamp(inPart, 0.f, 1.f); }

    int GetCurrentPage() const { return m_currentPageIndex; }
    int GetPageCount() const { return m_pageCount; }
    bool isFirstPageCheck() const { return m_currentPageIndex == 0; }
    bool isLastPageCheck() const { return m_currentPageIndex == m_pageCount - 1; }
    bool HasPage(int inWay) const; // before or behind the present one: -1 or 1
    ScrollStatusEnum UpdateStep() const { return m_updateStep; }

    const Observable<bool>& PageChanged() const { return m_pageChanged; } // whether the page has moved there
    const Observable<bool>& LockChanged() const { return m_lockChanged; }
    // Every drag, whatever comes of it.
    const Observable<PointerEvent>& DragBegun() const { return m_dragBegun; }
    const Observable<PointerEvent>& Dragged() const { return m_dragged; }
    const Observable<PointerEvent>& DragEnded() const { return m_dragEnded; }

    void OnBeginDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;
    void OnEndDrag(PointerEvent& inEvent) override;
    void OnScroll(PointerEvent&) override { } // a wheel would leave it between two pages

    bool IsLoop = false;      // after the last page comes the first
    float Smooth = 10;        // turns in a second
    float Threshold = 0.2f;   // of a page: from there on a slow drag turns it
    float SwipeSpeed = 0.01f; // of the finger: above it any drag does

protected:
    void awake() override;
    void update() override;
    void onDisable() override;

private:
    struct MovePos {
        Vec2 Now;
        Vec2 Destination;
        float Lerp = 0;
    };

    bool canMovePage(int inPage) const { return inPage >= 0 && inPage < m_pageCount && !m_isLocked; }
    bool checkIfWeCanUse() const;
    float offCentre() const; // in pages; positive towards the previous one
    void standInCentre();

    void turn(int inWay);
    void setMovePagePosition(int inPages);
    void pageMovementAnimation();
    void passPage(int inWay);
    void onPageChange(bool inHasMoved);
    void showNeighbours();

    void placePool();
    int findActive(int inIndex, int inWay) const;

    void finishDrag();

    std::vector<Ref<RectTransform>> m_slots; // left, centre, right
    std::vector<Ref<GameObject>> m_pageTypeGoArray;
    Ref<GameObject> m_poolStoring;
    OptionalRef<GameObject> m_mask; // over the view while a page turns
    std::vector<Ref<GameObject>> m_poolGoList;

    Vec2 m_pageSize;
    int m_pageCount = 0;
    int m_currentPageIndex = 0;
    int m_direction = 0; // in which a page that can be shown is looked for
    bool m_isLocked = false;
    bool m_canShowDraggingAnimation = true;
    bool m_canUseSceneLock = false;
    ScrollStatusEnum m_updateStep = ScrollStatusEnum::Scrolling;

    std::optional<MovePos> m_movePos; // while a page moves
    std::optional<InputLock> m_inputLock;

    bool m_isFollowingDrag = false;
    float m_dragWay = 0; // of the finger since it touched
    float m_dragSpeed = 0;
    double m_lastDragTime = 0;

    Subject<bool> m_pageChanged;
    Subject<bool> m_lockChanged;
    Subject<PointerEvent> m_dragBegun;
    Subject<PointerEvent> m_dragged;
    Subject<PointerEvent> m_dragEnded;
};

}
