/*
 * Moves a strip of nodes with the finger or the buttons and steps NodeCount by one page at a time.
 * A touch goes from press through drag to release, which ends in slideTo, either to a neighbour or
 * back to rest; the buttons get there through turn. When the tween completes, finishSlide puts the
 * strip back at the anchor node, so the same few nodes serve all pages. InitScroll must come
 * first, as it lists the nodes and measures the pitch that positions are built from. Touches and
 * turns are ignored while a slide runs.
 */
#include "Scripts/Widgets/Lists/ListScroll.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Layout/LayoutElement.h"
#include "Engine/UI/Layout/Row.h"
#include "Scripts/Base/Utility/FirstTouch.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(ListScroll, m_nodePrefab, m_createNodeCount, m_anchorNode, m_swipeBuffer, m_scrollTime, m_nextBt, m_prevBt,
     m_dragAndDropHelper, m_dragAndDropStopDistance, m_dragAndDropLerpAmount)

namespace {

constexpr float FLICK_PART = 0.2f; // of the way that a swipe needs

}

void ListScroll::InitScroll()
{
    // Clones join the children that are already there, so a second call would add more nodes.
    for (int i = 0; m_nodePrefab && i < m_createNodeCount; ++i)
        Clone(*m_nodePrefab, &GetGameObject()).SetActive(true);
    listNodes();
    m_isVertical = !GetComponent<Row>();
    m_spacing = GetComponent<Line>()->Gap();
    // At least one node is needed, or at() throws. The first one's length stands for all of them.
    const GameObject& first = *m_nodeList.at(0);
    const auto wish = first.GetComponent<LayoutElement>();
    const Vec2 size = wish ? wish->Preferred() : first.GetRectTransform().Size();
    m_nodeLength = m_isVertical ? size.y : size.x;
    if (m_nextBt)
        answer(m_nextBt, [this] { NextMovePos(); });
    if (m_prevBt)
        answer(m_prevBt, [this] { PrevMovePos(); });
    // Puts the strip at rest and sets the buttons. It also sends SlideEnded, but not PageTurned,
    // because m_isTurning is still false.
    finishSlide();
}

void ListScroll::onDisable()
{
    // A drag cut off here would otherwise leave the strip halfway between two nodes.
    m_drag.reset();
    if (!m_nodeList.empty())
        setPosition(positionOfNode(m_anchorNode));
}

// ---- The strip and its nodes.

RectTransform& ListScroll::rect() const { return GetRectTransform(); }
float ListScroll::position() const { return m_isVertical ? rect().AnchoredPosition().y : rect().AnchoredPosition().x; }
void ListScroll::HorizontalScrollMoveStart(float inX) { rect().SetAnchoredPosition({inX, 0}); }
void ListScroll::VerticalScrollMoveStart(float inY) { rect().SetAnchoredPosition({0, inY}); }

void ListScroll::setPosition(float inPosition)
{
    if (m_isVertical)
        VerticalScrollMoveStart(inPosition);
    else
        HorizontalScrollMoveStart(inPosition);
}

void ListScroll::listNodes()
{
    // This is a copy of the children's order, so it has to be taken again after siblings change
    // places.
    m_nodeList.assign(GetGameObject().Children().begin(), GetGameObject().Children().end());
}

void ListScroll::ChengeNode()
{
    m_nodeList.at(0)->SetAsLastSibling();
    listNodes();
}

void ListScroll::ChangeNodeSize(float inWidth)
{
    m_nodeLength = inWidth;
    for (const Ref<GameObject>& node : m_nodeList) {
        RectTransformExtensions::SetWidth(node->GetRectTransform(), inWidth);
        if (const auto wish = node->GetComponent<LayoutElement>())
            wish->SetPreferred({inWidth, wish->Preferred().y});
    }
    // The pitch has changed and the rest position with it: in a row with anchor 1, width 300 and a
    // gap of 20 it is -320.
    setPosition(positionOfNode(m_anchorNode));
}

// ---- The finger.

void ListScroll::update()
{
    using Phase = EventSystem::Touch::Phase;
    // Before InitScroll there are no nodes, and during a slide the tween owns the position.
    if (m_nodeList.empty() || MoveFlag())
        return;
    const EventSystem::Touch* const touch = FirstTouch();
    if (touch && CanMoveFlag && touch->phase == Phase::Began)
        press(touch->position);
    else if (!m_drag)
        return;
    else if (!touch || !CanMoveFlag || touch->phase == Phase::Cancelled)
        release(true);
    else if (touch->phase == Phase::Moved)
        drag(touch->position);
    else if (touch->phase == Phase::Ended)
        release(false);
}

Vec2 ListScroll::toNodeUnits(Vec2 inPixel) const
{
    // With a screen 1080 wide and a pitch of 320, 270 pixels become 80 units. The other axis is
    // set to 0, so Length() measures only the way along the strip.
    const Vec2 units = inPixel / Screen::Size() * pitch();
    return m_isVertical ? Vec2 {0, units.y} : Vec2 {units.x, 0};
}

// A drag goes on beneath arrows and whatever else lies over the window.
bool ListScroll::isOverWindow(Vec2 inPixel) const
{
    const GameObject& window = *GetGameObject().Parent();
    return std::ranges::any_of(Canvas::AllGraphicsAt(inPixel),
                               [&window](const Graphic* graphic) { return graphic->GetGameObject().IsWithin(window); });
}

void ListScroll::press(Vec2 inPixel)
{
    m_drag.reset();
    // The press counts only if the object met at that point belongs to the window, unlike a drag
    // under way, which accepts any graphic of the window there.
    const GameObject* const met = EventSystem::ObjectAt(inPixel);
    if (met && met->IsWithin(*GetGameObject().Parent()))
        m_drag = Drag {.start = toNodeUnits(inPixel)};
}

void ListScroll::drag(Vec2 inPixel)
{
    // Leaving the window counts as letting go, so a swipe that was already long enough still turns
    // the page.
    if (!isOverWindow(inPixel)) {
        release(false);
        return;
    }
    const Vec2 moved = toNodeUnits(inPixel) - m_drag->start;
    // The stop distance holds only until the first real move; after that, small moves count too.
    const bool isTooShort = m_dragAndDropHelper && !m_drag->hasMoved && moved.Length() < m_dragAndDropStopDistance;
    if (isTooShort || moved == Vec2::ZERO)
        return;
    m_drag->hasMoved = true;
    judgeDrag(moved);

    const float rest = positionOfNode(m_anchorNode);
    // The swipe has the opposite sign of the finger's move: at rest -320, a finger 80 units to the
    // left gives swipe 80 and target -400.
    const float target = rest - m_drag->swipe;
    if (!m_drag->isRefused)
        setPosition(m_dragAndDropHelper ? Lerp(target, position(), m_dragAndDropLerpAmount) : target);
    else if (m_dragAndDropHelper)
        setPosition(rest);
}

void ListScroll::judgeDrag(Vec2 inMoved)
{
    Drag& drag = *m_drag;
    drag.swipe = -(m_isVertical ? inMoved.y : inMoved.x);
    const bool isMirrored = m_isVertical ? rect().Pivot().y == 0 : rect().Pivot().x == 1;
    // In a row with its pivot on the left, swipe 80 gives 1, the next page. A pivot at the right
    // or the bottom turns the answer round.
    const int way = (drag.swipe > 0) != isMirrored ? 1 : -1;
    // Judged anew at each move, so a finger that turns back from an end is accepted again.
    drag.isRefused = !hasPage(way);
    // In a row a short flick is enough, and counts also when the finger comes back a little.
    if (std::abs(drag.swipe) > m_nodeLength * m_swipeBuffer * (m_isVertical ? 1 : FLICK_PART))
        drag.way = way;
    else if (m_isVertical)
        drag.way = 0;
}

void ListScroll::release(bool inIsCancelled)
{
    // The caller must have a drag, since the optional is read unchecked. A press that never moved
    // has way 0 and slides back too.
    const Drag drag = *std::exchange(m_drag, {});
    if (inIsCancelled || drag.isRefused || drag.way == 0)
        slideTo(0);
    else
        turn(drag.way);
}

// ---- Turning.

bool ListScroll::stepPage(int inWay)
{
    // With NodeMaxCount 4 the pages run from 0 to 4, and a step forward from 4 changes nothing.
    if (!hasPage(inWay))
        return false;
    NodeCount += inWay;
    return true;
}

void ListScroll::turn(int inWay)
{
    // NodeCount steps before the slide begins, so listeners to SlideStarted already read the new
    // page.
    if (!MoveFlag())
        slideTo(stepPage(inWay) ? inWay : 0);
}

void ListScroll::slideTo(int inWay)
{
    m_drag.reset();
    m_isTurning = inWay != 0;
    m_slideStarted.Send();
    if (m_nextBt && m_prevBt) {
        m_nextBt->SetEnabled(false);
        m_prevBt->SetEnabled(false);
    }
    // With anchor 1 and a pitch of 320, a step forward runs from -320 to -640; way 0 leads back to
    // -320.
    m_slide = Tweens::To<float>([this] { return position(); }, [this](float now) { setPosition(now); },
                                positionOfNode(m_anchorNode + inWay), m_scrollTime);
    m_slide->SetEase(Ease::Linear)->SetTarget(this)->OnComplete([this] { finishSlide(); });
}

void ListScroll::finishSlide()
{
    // Cleared first, so that MoveFlag() is false for those who hear the signals below.
    m_slide = nullptr;
    m_slideEnded.Send();
    // The jump back comes before PageTurned, so the nodes are filled at their resting place.
    setPosition(positionOfNode(m_anchorNode));
    if (std::exchange(m_isTurning, false))
        m_pageTurned.Send();
    UseBtUnLock();
}

void ListScroll::UseBtUnLock()
{
    if (!m_nextBt || !m_prevBt)
        return;
    m_nextBt->SetEnabled(true);
    m_prevBt->SetEnabled(true);
    // On page 0 of several only the next button shows; with NodeMaxCount 0 neither does.
    m_nextBt->GetGameObject().SetActive(hasPage(1));
    m_prevBt->GetGameObject().SetActive(hasPage(-1));
}

}
