#pragma once

#include "Scripts/Scenes/QuestMap/Board/MapManager.h"

namespace Engine {
class ScrollView;
}

namespace Morvek {

class DarkRoadPathAutoLine;

// The board of a map that is larger than the screen. All that stands on it lies on a background, which follows the
// moving piece and can be dragged as long as the map isn't locked. The packer makes its view, as for MapManager.
class MapScrollPathManager final : public MapManager {
    COMPONENT(MapScrollPathManager, MapManager)
public:
    using MapManager::Initialize;
    void Initialize();                       // measures the view, which must be in place
    void UpdateBackgroundInRelationToFlag(); // brings MoveObj to the middle, as far as the board reaches
    void SetMapFollowMovingObj();            // the same from now on, whenever it has moved
    void SetCenterShiftPosition(float inX, float inY) { m_centerShiftPosition = {inX, inY}; } // of the middle
    void LockOrUnlockMap(bool inIsLocked);
    Task<> MoveToSquareIdAnim(int inSquareId, float inSeconds, CancellationToken inToken);
    // Unless one of these squares is in view, scrolls just so far that the nearest is.
    Task<> ShowOneOf(std::vector<int> inSquareIds, float inSeconds, CancellationToken inToken);

    void SetChildToGameObject(GameObject& inObject); // it moves with the board from now on
    DarkRoadPathAutoLine& InstantiateDarkRoadPathInMap(DarkRoadPathAutoLine& inPrefab);

private:
    void lateUpdate() override;
    GameObject& getPathContentParentGO() const override;
    std::vector<Vec3> getMoveLocation() const override;
    Vec3 backgroundPositionFor(Vec2 inCentre) const;
    Vec2 centreOfView() const;
    Vec2 placeOf(int inSquareId) const;
    Task<> scrollTo(Vec2 inCentre, float inSeconds, CancellationToken inToken);

    Ref<RectTransform> m_moveableBackgroundTrans; // its pivot is its lower left corner
    Ref<ScrollView> m_scrollRectClass;
    Vec2 m_centerShiftPosition;
    Vec3 m_storePreviousLocation; // added to each place of a move, in the board's own space

    Vec2 m_mainCanvasSize;
    bool m_isFollowing = false;
    Vec2 m_followedPosition;
};

}
