/*
 * Scrolls a board by moving its background, so that a wanted place comes to the middle of the view
 * without going past the board's edges. Initialize must come first, since it measures the view
 * that the limits are taken from. backgroundPositionFor turns a centre into a background position
 * and centreOfView does the reverse; between them they serve the jump to the piece, the following
 * in lateUpdate and the animated scrolls.
 */
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/QuestMap/Board/DarkRoadPathAutoLine.h"

namespace Morvek {

VIEW(MapScrollPathManager, m_moveableBackgroundTrans, m_scrollRectClass, m_centerShiftPosition, m_storePreviousLocation)

namespace {

constexpr Vec2 MARGIN {100, 110}; // of the view, where a square may be half hidden or lie below the panels

// A board that is shorter than the view stands in its middle.
float placeAlong(float inPlace, float inView, float inSize)
{
    // With a view of 1000 and a board of 3000, the place is kept between -2500 and -500. A board
    // of 800 takes -400; it needs its own case because the limits would be -300 and -500, and
    // std::clamp must not get a lower limit above the upper one.
    return inSize < inView ? -inSize / 2 : std::clamp(inPlace, inView / 2 - inSize, -inView / 2);
}

}

void MapScrollPathManager::Initialize()
{
    m_mainCanvasSize = m_scrollRectClass->Viewport().Size();
    const Vec2 size = m_moveableBackgroundTrans->Size();
    // Only an axis along which the board is larger than the view can be scrolled.
    m_scrollRectClass->SetAxes(size.x > m_mainCanvasSize.x, size.y > m_mainCanvasSize.y);
    UpdateBackgroundInRelationToFlag();
}

Vec3 MapScrollPathManager::backgroundPositionFor(Vec2 inCentre) const
{
    const Vec2 size = m_moveableBackgroundTrans->Size();
    // For a board 3000 wide and no shift, a centre at 200 gives 0 - 200 - 1500 = -1700.
    // centreOfView turns -1700 back into 200, unless the limits have changed the place.
    const Vec2 place = m_centerShiftPosition - inCentre - size / 2;
    return {placeAlong(place.x, m_mainCanvasSize.x, size.x), placeAlong(place.y, m_mainCanvasSize.y, size.y), 0};
}

Vec2 MapScrollPathManager::centreOfView() const
{
    return m_centerShiftPosition - m_moveableBackgroundTrans->LocalPosition().XY()
        - m_moveableBackgroundTrans->Size() / 2;
}

Vec2 MapScrollPathManager::placeOf(int inSquareId) const
{
    return GetSquareImage(inSquareId).GetTransform().LocalPosition().XY();
}

void MapScrollPathManager::UpdateBackgroundInRelationToFlag()
{
    // Initialize may run before there is a piece; the background then stays where it is.
    if (m_moveableBackgroundTrans && MoveObj)
        m_moveableBackgroundTrans->SetLocalPosition(
            backgroundPositionFor(MoveObj->GetTransform().LocalPosition().XY()));
}

void MapScrollPathManager::SetMapFollowMovingObj() { m_isFollowing = true; }

void MapScrollPathManager::lateUpdate()
{
    if (!m_isFollowing || !MoveObj)
        return;
    const Vec2 position = MoveObj->GetRectTransform().AnchoredPosition();
    // The exchange stores the new position and compares it with the last one. The board is moved
    // only when the piece has moved, so while it rests the player's own scrolling isn't undone.
    if (std::exchange(m_followedPosition, position) != position)
        UpdateBackgroundInRelationToFlag();
}

// A locked board lies in the way of nothing: a battle's panels may stand behind it.
void MapScrollPathManager::LockOrUnlockMap(bool inIsLocked)
{
    m_scrollRectClass->SetEnabled(!inIsLocked);
    m_scrollRectClass->GetComponent<Graphic>()->SetCatchingTouches(!inIsLocked);
}

Task<> MapScrollPathManager::MoveToSquareIdAnim(int inSquareId, float inSeconds, CancellationToken inToken)
{
    return scrollTo(placeOf(inSquareId), inSeconds, std::move(inToken));
}

Task<> MapScrollPathManager::ShowOneOf(std::vector<int> inSquareIds, float inSeconds, CancellationToken inToken)
{
    if (inSquareIds.empty())
        return {};
    // In a view of 1000 by 800 the reach is 400 by 290 to either side of the centre.
    const Vec2 centre = centreOfView(), reach = m_mainCanvasSize / 2 - MARGIN;
    const auto wayTo = [&](int squareId) {
        const Vec2 way = placeOf(squareId) - centre;
        // What is left after taking off the reachable part is the scroll still needed. At a reach
        // of 400, a square 550 to the right leaves 150, and one 300 to the right leaves 0.
        return way - Vec2 {std::clamp(way.x, -reach.x, reach.x), std::clamp(way.y, -reach.y, reach.y)};
    };
    const auto distance = [&](int squareId) { return wayTo(squareId).Length(); };
    // The square that needs the shortest scroll is chosen, the first of them if several are equal.
    // One that is already well in view has a distance of 0, and then the board doesn't move.
    const Vec2 way = wayTo(std::ranges::min(inSquareIds, {}, distance));
    return way == Vec2() ? Task<>() : scrollTo(centre + way, inSeconds, std::move(inToken));
}

Task<> MapScrollPathManager::scrollTo(Vec2 inCentre, float inSeconds, CancellationToken inToken)
{
    // The scroll also ends with this board, whose background it moves. The linked source has to
    // live until the tween is done, hence the wait in here.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await Tweens::Move(*m_moveableBackgroundTrans, backgroundPositionFor(inCentre), inSeconds)->Wait(linked.Token());
}

void MapScrollPathManager::SetChildToGameObject(GameObject& inObject)
{
    RectTransform& place = inObject.GetRectTransform();
    inObject.SetParent(&m_moveableBackgroundTrans->GetGameObject());
    place.SetSizeDelta({});
    place.SetAnchoredPosition({});
    // Set after the anchored position, so this is what finally decides the place: the same local
    // position as that of PointContent.
    place.SetLocalPosition(PointContent().GetTransform().LocalPosition());
}

DarkRoadPathAutoLine& MapScrollPathManager::InstantiateDarkRoadPathInMap(DarkRoadPathAutoLine& inPrefab)
{
    return *InstantiateRoadPathInMap(inPrefab.GetGameObject()).GetComponent<DarkRoadPathAutoLine>();
}

// Roads are put under the moving background, so that they scroll together with the squares they
// join.
GameObject& MapScrollPathManager::getPathContentParentGO() const { return m_moveableBackgroundTrans->GetGameObject(); }

std::vector<Vec3> MapScrollPathManager::getMoveLocation() const
{
    // The shift goes into a copy, which leaves the stored destinations as setMoveDestinations made
    // them, however often this is called.
    std::vector<Vec3> places = m_moveToDestinationArray;
    for (Vec3& place : places)
        place = GetTransform().PointToWorld(GetTransform().PointFromWorld(place) + m_storePreviousLocation);
    return places;
}

}
