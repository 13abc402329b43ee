/*
 * Shows one page at a time through three slots side by side, with the middle one in view at rest.
 * A turn slides the content by one page width, or skips the slide if m_canShowDraggingAnimation is
 * off; then the index changes, the content jumps back to the middle and the page objects are
 * arranged anew around it. m_movePos holds a slide under way and m_updateStep the frames after it,
 * and until both are done checkIfWeCanUse refuses another turn. SetPageSize must come before any
 * movement, because positions are measured in page widths.
 */
#include "Scripts/Widgets/Pages/PageScrollRect.h"

#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(PageScrollRect, Smooth, Threshold, SwipeSpeed, m_slots, m_poolStoring, m_mask)

namespace {

constexpr int LEFT = 0, CENTER = 1, RIGHT = 2; // the slots
// Where the content stands when one of them is seen, in pages.
constexpr int ANIM_MOVE_LEFT = 0, ANIM_MOVE_CENTER = -1, ANIM_MOVE_RIGHT = -2;
constexpr double STILL_MOVING_SECONDS = 0.05; // a finger that was heard of this lately moves
constexpr float NEARLY_THERE = 0.00001f;      // in pixels

}

void PageScrollRect::awake()
{
    ScrollView::awake();
    SetAxes(true, false);
    SetMovement(ScrollMovement::Clamped);
    SetInertia(false);
    if (m_mask)
        m_mask->SetActive(false);
}

// A page that was turning goes on when the view is shown again; the rest of the game doesn't wait for that.
void PageScrollRect::onDisable()
{
    m_inputLock.reset();
    ScrollView::onDisable();
}

void PageScrollRect::SetPageSize(Vec2 inSize)
{
    m_pageSize = inSize;
    GetRectTransform().SetSize(inSize);
    Content().SetSize({inSize.x * float(m_slots.size()), inSize.y});
    for (size_t i = 0; i < m_slots.size(); ++i) {
        m_slots[i]->SetSize(inSize);
        // At a width of 100 the three slots are centred at 50, 150 and 250, and content standing
        // at -100 shows the middle one.
        m_slots[i]->SetAnchoredPosition({inSize.x * (float(i) + 0.5f), 0});
    }
    standInCentre();
    MovePage(m_currentPageIndex);
}

void PageScrollRect::AddPageObject(GameObject& inObject, int inSlot)
{
    RectTransform& rect = inObject.GetRectTransform();
    // Read before the change of parent and written back after it, so the object keeps its size.
    const Vec2 size = rect.Size();
    inObject.SetParent(&m_slots[size_t(inSlot)]->GetGameObject());
    rect.SetLocalScale(Vec3::ONE);
    rect.SetLocalAngles({});
    rect.SetLocalPosition({});
    rect.SetSize(size);
    // The first object makes room for all slots. Each slot needs its object before the next page
    // change, since showNeighbours then uses all three.
    m_pageTypeGoArray.resize(m_slots.size());
    m_pageTypeGoArray[size_t(inSlot)] = &inObject;
}

// ---- Turning.

bool PageScrollRect::checkIfWeCanUse() const
{
    return m_pageCount > 1 && !m_isLocked && !m_movePos && m_updateStep == ScrollStatusEnum::Scrolling;
}

bool PageScrollRect::HasPage(int inWay) const
{
    if (IsLoop)
        return m_pageCount != 1;
    return !(inWay < 0 ? isFirstPageCheck() : isLastPageCheck());
}

// In page widths: 0 at rest, 1 when the left slot is fully in view, -1 for the right one.
float PageScrollRect::offCentre() const { return Content().AnchoredPosition().x / m_pageSize.x - ANIM_MOVE_CENTER; }

void PageScrollRect::standInCentre()
{
    StopMovement();
    Content().SetAnchoredPosition({m_pageSize.x * ANIM_MOVE_CENTER, Content().AnchoredPosition().y});
}

void PageScrollRect::MovePage(int inPage)
{
    if (!canMovePage(inPage))
        return;
    m_currentPageIndex = inPage;
    // Without a direction findActive returns the index as it is, so the page asked for is kept.
    m_direction = 0;
    onPageChange(false);
}

void PageScrollRect::UpdatePage(int inPage)
{
    if (canMovePage(inPage))
        MovePage(inPage);
    else
        onPageChange(false);
}

void PageScrollRect::SetLock(bool inIsLocked)
{
    m_isLocked = inIsLocked;
    m_lockChanged.Send(inIsLocked);
}

void PageScrollRect::turn(int inWay)
{
    if (!checkIfWeCanUse() || !HasPage(inWay))
        return;
    // With the slide, the index changes only at its end, in pageMovementAnimation; without it, the
    // turn is complete and announced at once.
    if (m_canShowDraggingAnimation) {
        setMovePagePosition(inWay < 0 ? ANIM_MOVE_LEFT : ANIM_MOVE_RIGHT);
        return;
    }
    passPage(inWay);
    onPageChange(true);
}

void PageScrollRect::setMovePagePosition(int inPages)
{
    const Vec2 now = Content().AnchoredPosition();
    m_movePos = {.Now = now, .Destination = {m_pageSize.x * float(inPages), now.y}};
    if (m_canUseSceneLock)
        m_inputLock.emplace(std::source_location::current());
    else if (m_mask)
        m_mask->SetActive(true);
}

void PageScrollRect::pageMovementAnimation()
{
    MovePos& move = *m_movePos;
    // Start and destination stay fixed, so the pace is even and a slide takes about 1 / Smooth
    // seconds: a quarter of a second if Smooth is 4.
    move.Lerp = std::min(move.Lerp + Smooth * Time::Delta(), 1.f);
    const Vec2 position = Lerp(move.Now, move.Destination, move.Lerp);
    Content().SetAnchoredPosition(position);
    if (move.Lerp < 1 && (position - move.Destination).Length() > NEARLY_THERE)
        return;
    m_movePos.reset();
    m_inputLock.reset();
    if (m_mask)
        m_mask->SetActive(false);
    // The left slot in view gives 1 and so a way of -1, to the previous page. Rounding absorbs the
    // tiny rest that NEARLY_THERE allows.
    const int way = -int(std::lround(offCentre()));
    if (way == 0)
        return; // it went back
    passPage(way);
    m_updateStep = ScrollStatusEnum::Complete;
}

// Whoever listens hears of a turn in the frame after its end, and the next turn begins another frame later.
void PageScrollRect::update()
{
    // Going into the background counts as the end of the drag. finishDrag clears the flag, so an
    // OnEndDrag that still comes doesn't finish it twice.
    if (m_isFollowingDrag && Phone::Current().isInBackground)
        finishDrag();
    if (m_movePos) {
        pageMovementAnimation();
    } else if (m_updateStep == ScrollStatusEnum::Complete) {
        onPageChange(true);
        m_updateStep = ScrollStatusEnum::Finished;
    } else {
        m_updateStep = ScrollStatusEnum::Scrolling;
    }
}

// May leave the index at -1 or at m_pageCount; onPageChange brings it back into range, after a
// slide only in the next frame.
void PageScrollRect::passPage(int inWay)
{
    m_direction = inWay;
    m_currentPageIndex += inWay;
}

void PageScrollRect::onPageChange(bool inHasMoved)
{
    if (m_pageCount == 0)
        return;
    // Going back from page 0 leads to the last page that can be shown, and going on from the last
    // page leads to 0.
    if (m_currentPageIndex < 0)
        m_currentPageIndex = findActive(m_pageCount - 1, m_direction);
    else if (m_currentPageIndex >= m_pageCount)
        m_currentPageIndex = 0;
    else if (m_currentPageIndex > 0)
        m_currentPageIndex = findActive(m_currentPageIndex, m_direction);
    // The content jumps back in the same call that rearranges the pages, so the page just reached
    // stays in view.
    standInCentre();
    if (!m_poolGoList.empty())
        placePool();
    showNeighbours();
    m_pageChanged.Send(inHasMoved);
}

void PageScrollRect::showNeighbours()
{
    if (m_pageTypeGoArray.empty())
        return;
    m_pageTypeGoArray[LEFT]->SetActive(HasPage(-1));
    m_pageTypeGoArray[CENTER]->SetActive(true);
    m_pageTypeGoArray[RIGHT]->SetActive(HasPage(1));
}

// ---- The pool.

void PageScrollRect::AddPool(std::vector<Ref<GameObject>> inObjects)
{
    m_poolGoList = std::move(inObjects);
    for (const Ref<GameObject>& object : m_poolGoList)
        object->SetParent(m_poolStoring.Get());
    UpdatePageAmount(int(m_poolGoList.size()));
}

void PageScrollRect::RemovePool()
{
    for (const Ref<GameObject>& object : m_poolGoList)
        Destroy(object);
    m_poolGoList.clear();
}

bool PageScrollRect::IsPoolActive(int inIndex) const
{
    return inIndex < int(m_poolGoList.size()) && m_poolGoList[size_t(inIndex)]->IsActiveSelf();
}

void PageScrollRect::placePool()
{
    for (const Ref<GameObject>& object : m_poolGoList)
        object->SetParent(m_poolStoring.Get());
    const int last = m_pageCount - 1;
    // onPageChange leaves index 0 as it is, so if that page can't be shown, the next one that can
    // is shown in its place.
    const int shown = m_currentPageIndex == 0 ? findActive(0, 1) : m_currentPageIndex;
    const auto place = [this](int index, int slot) {
        m_poolGoList[size_t(index)]->SetParent(m_pageTypeGoArray[size_t(slot)].Get());
    };
    // Of two pages the other one is both neighbours: it goes where it can be turned to.
    if (HasPage(-1))
        place(findActive(shown == 0 ? last : shown - 1, -1), LEFT);
    if (HasPage(1))
        place(findActive(shown == last ? 0 : shown + 1, 1), RIGHT);
    // Comes last so that the middle wins: if no other page can be shown, findActive gives this
    // same one for the sides too.
    place(shown, CENTER);
}

// The nearest page of the pool that can be shown; the same one if there is none.
int PageScrollRect::findActive(int inIndex, int inWay) const
{
    if (m_poolGoList.empty() || inWay == 0)
        return inIndex;
    for (int i = 0; i < m_pageCount; ++i) {
        // Adding the square of the count keeps the sum from going negative. With four pages, from
        // 1 backwards, the order is 1, 0, 3, 2.
        const int index = (inIndex + inWay * i + m_pageCount * m_pageCount) % m_pageCount;
        if (IsPoolActive(index))
            return index;
    }
    return inIndex;
}

// ---- Dragging, with the first finger only.

void PageScrollRect::OnBeginDrag(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    // Sent before the checks, so listeners also hear of drags that this view doesn't follow, such
    // as upright ones.
    m_dragBegun.Send(inEvent);
    const Vec2 way = inEvent.position - inEvent.pressPosition;
    if (!checkIfWeCanUse() || std::abs(way.x) <= std::abs(way.y))
        return;
    m_isFollowingDrag = true;
    m_dragWay = m_dragSpeed = 0;
    if (m_canShowDraggingAnimation)
        ScrollView::OnBeginDrag(inEvent);
}

void PageScrollRect::OnDrag(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    m_dragged.Send(inEvent);
    if (!m_isFollowingDrag || !checkIfWeCanUse())
        return;
    m_dragWay += inEvent.delta.x;
    // The way of the latest event alone, not a speed per second; SwipeSpeed is compared with this.
    m_dragSpeed = std::abs(inEvent.delta.x);
    m_lastDragTime = Time::Now();
    if (!m_canShowDraggingAnimation)
        return;
    ScrollView::OnDrag(inEvent);
    const float moved = offCentre();
    // Content pulled towards a side without a page is put back at once.
    if (moved != 0 && !HasPage(moved > 0 ? -1 : 1))
        standInCentre();
}

void PageScrollRect::OnEndDrag(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    m_dragEnded.Send(inEvent);
    ScrollView::OnEndDrag(inEvent);
    if (m_isFollowingDrag)
        finishDrag();
}

void PageScrollRect::finishDrag()
{
    m_isFollowingDrag = false;
    if (!checkIfWeCanUse()) {
        if (!m_movePos)
            standInCentre(); // it was locked meanwhile
        return;
    }
    StopMovement();
    // The finger's end is heard a picture after its last movement, however long that one took.
    const double rested = Time::Now() - Time::UnscaledDelta() - m_lastDragTime;
    const bool isSwipe = m_dragSpeed > SwipeSpeed && rested < STILL_MOVING_SECONDS;
    const float moved = offCentre();
    // A swipe turns however short its way was, since nothing is less than 0. Otherwise, with a
    // Threshold of 0.3, content moved by 0.2 of a page slides back.
    if (std::abs(moved) < (isSwipe ? 0 : Threshold)) {
        setMovePagePosition(ANIM_MOVE_CENTER);
        return;
    }
    // Where the content didn't follow, the finger's way counts.
    const float way = moved != 0 ? moved : m_dragWay;
    // A finger moving right brings the previous page. With no way at all it goes forward, except
    // on the last page, where it goes back.
    turn(way > 0 || (way == 0 && isLastPageCheck()) ? -1 : 1);
}

}
