#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// A strip of a few nodes behind a window, its parent, turned one page at a swipe. It rests with its anchor node in
// view; after a slide to a neighbour it jumps back there, and its owner fills the nodes for the new page. It watches
// the first finger itself, so controls on the nodes go on working. It stands on a row or a column whose pivot is at one
// end. View: Controls/SwipeList.
class ListScroll final : public Component {
    COMPONENT(ListScroll, Component)
public:
    int NodeCount = 0;       // the present page
    int NodeMaxCount = 0;    // the last page
    bool CanMoveFlag = true; // fingers move it

    // Once, when the pages are set.
    void InitScroll();
    const std::vector<Ref<GameObject>>& NodeList() const { return m_nodeList; }

    bool MoveFlag() const { return m_slide && m_slide->IsActive(); } // it slides
    bool isMoveStartFlag() const { return m_drag && m_drag->hasMoved; }
    const Observable<Unit>& SlideStarted() const { return m_slideStarted; }
    const Observable<Unit>& SlideEnded() const { return m_slideEnded; }
    // After a slide to another page: the time to fill the nodes and to make a sound.
    const Observable<Unit>& PageTurned() const { return m_pageTurned; }

    // With a slide; beyond the ends it slides back.
    void NextMovePos() { turn(1); }
    void PrevMovePos() { turn(-1); }
    // Only the number; false at the ends.
    bool NextNodeCount() { return stepPage(1); }
    bool PrevNodeCount() { return stepPage(-1); }
    // Shows the buttons that lead somewhere.
    void UseBtUnLock();

    void HorizontalScrollMoveStart(float inX);
    void VerticalScrollMoveStart(float inY);
    void ChengeNode(); // the first node becomes the last
    void ChangeNodeSize(float inWidth);

protected:
    void update() override;
    void onDisable() override;

private:
    // Lengths are in node units: a finger that crosses the screen moves the strip by one node.
    struct Drag {
        Vec2 start;
        float swipe = 0; // positive: towards the strip's start
        int way = 0;     // where letting go leads: -1, 0 or 1
        bool isRefused = false;
        bool hasMoved = false;
    };

    RectTransform& rect() const;
    void listNodes();
    float pitch() const { return m_nodeLength + m_spacing; }
    float positionOfNode(int inNode) const { return -pitch() * float(inNode); }
    float position() const;
    void setPosition(float inPosition);

    void press(Vec2 inPixel);
    void drag(Vec2 inPixel);
    void judgeDrag(Vec2 inMoved);
    void release(bool inIsCancelled);
    bool isOverWindow(Vec2 inPixel) const;
    Vec2 toNodeUnits(Vec2 inPixel) const;

    bool hasPage(int inWay) const { return inWay > 0 ? NodeCount < NodeMaxCount : NodeCount > 0; }
    bool stepPage(int inWay);
    void turn(int inWay);
    void slideTo(int inWay);
    void finishSlide();

    OptionalRef<GameObject> m_nodePrefab; // without it, its children are the nodes
    int m_createNodeCount = 3;
    int m_anchorNode = 1;
    float m_swipeBuffer = 0.3f; // of a node: a drag this far turns the page, and in a row a fifth of it
    float m_scrollTime = 0.25f;
    OptionalRef<Button> m_nextBt;
    OptionalRef<Button> m_prevBt;
    // For nodes with things to drag: the strip begins to follow late, and softly.
    bool m_dragAndDropHelper = false;
    float m_dragAndDropStopDistance = 10;
    float m_dragAndDropLerpAmount = 0.1f;

    std::vector<Ref<GameObject>> m_nodeList;
    bool m_isVertical = false;
    float m_nodeLength = 0;
    float m_spacing = 0;
    std::optional<Drag> m_drag;
    Shared<Tween> m_slide;
    bool m_isTurning = false; // the slide leads to another page
    Subject<> m_slideStarted;
    Subject<> m_slideEnded;
    Subject<> m_pageTurned;
};

}
