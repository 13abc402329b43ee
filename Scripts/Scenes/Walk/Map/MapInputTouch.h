#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where a finger is, in pixels, and how it came there.
struct MapInputData {
    Vec2 Pos;
    Vec2 Delta;
    Vec2 PrevPos() const { return Pos - Delta; }
};

// What one or two fingers do with a map: they move, turn and widen it, and it goes on a little when they let go. Each
// stream tells the change of one frame.
class MapInputTouch {
public:
    MapInputTouch() { ResetInput(); }

    const Observable<MapInputData>& OnMoveMapObservable() const { return m_onMove; }
    const Observable<float>& OnRotateMapObservable() const { return m_onRotate; } // degrees, counter-clockwise
    const Observable<float>& OnZoomMapObservable() const { return m_onZoom; }     // 0.01 for each pixel

    bool IsEnable() const { return m_isEnable; }
    void SetEnable(bool inIsEnabled);
    void ResetInput();

    void AddInputData(int inPointerId, Vec2 inPosition, Vec2 inDelta); // pressed or dragged
    void RemoveInputData(int inPointerId);
    void Update(float inSeconds); // once a frame, after all events

private:
    struct InputData {
        int PointerId;
        MapInputData Data;
    };

    bool hasTwoFingers() const { return m_inputDataArray[0] && m_inputDataArray[1]; }
    Vec2 betweenFingers() const;
    std::optional<MapInputData> average() const;
    void recognize(Vec2 inVector);
    void pinch(Vec2 inVector, float inSeconds);
    void rotate(Vec2 inVector, float inSeconds);
    void scroll(float inSeconds);

    Subject<MapInputData> m_onMove;
    Subject<float> m_onRotate;
    Subject<float> m_onZoom;
    bool m_isEnable = true;
    std::array<std::optional<InputData>, 2> m_inputDataArray;
    MapInputData m_scrollInertiaInputData;
    Vec2 m_scrollVelocity;         // pixels a second
    Vec2 m_doubleTouchBeginVector; // from the first finger to the second, when that came
    Vec2 m_lastDoubleTouchVector;  // in the last frame
    bool m_isPinching = false;
    float m_pinchVelocity = 0; // pixels a second
    bool m_isRotating = false;
    float m_rotateVelocity = 0; // degrees a second
};

}
