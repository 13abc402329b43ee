/*
 * Recognizes moving, pinching and turning from at most two fingers and sends the change of each
 * frame on three streams. Pointer events fill two slots through AddInputData and RemoveInputData;
 * Update then compares the fingers with the last frame, sends the changes and clears the deltas.
 * When fingers lift, the last velocities live on and shrink each frame until they fall to a stop
 * value. Update must therefore run once a frame, after the events.
 */
#include "Scripts/Scenes/Walk/Map/MapInputTouch.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {

constexpr float PINCH_BEGIN_THRESHOLD = 20; // pixels
constexpr float PINCH_DECELERATION_PARAM = 20;
constexpr float PINCH_STOP_VELOCITY = 2;
constexpr float PINCH_ZOOM_FACTOR = 0.01f;
constexpr float ROTATE_BEGIN_THRESHOLD = 1; // degrees
constexpr float ROTATE_DECELERATION_PARAM = 5;
constexpr float ROTATE_STOP_VELOCITY = 4;
constexpr float SCROLL_DECELERATION_PARAM = 4.5f;
constexpr float SCROLL_STOP_VELOCITY = 6;

// From the first direction to the second, counter-clockwise.
float signedAngle(Vec2 inFrom, Vec2 inTo)
{
    constexpr float SHORTEST = 1e-15f;
    // A vector without length has no direction, so it counts as no turn.
    if (inFrom.Length() * inTo.Length() < SHORTEST)
        return 0;
    const float cross = inFrom.x * inTo.y - inFrom.y * inTo.x;
    const float dot = inFrom.x * inTo.x + inFrom.y * inTo.y;
    // The result lies between -180 and 180, so a step from 179 to -179 degrees reads as 2, not
    // -358.
    return std::atan2(cross, dot) * 180 / std::numbers::pi_v<float>;
}

float perSecond(float inChange, float inSeconds) { return inSeconds > 0 ? inChange / inSeconds : 0; }
// The share of a velocity that survives a frame: a deceleration of 5 over 0.1 seconds keeps half.
// The clamp stops a long frame from reversing the motion.
float slowed(float inDeceleration, float inSeconds) { return 1 - std::clamp(inSeconds * inDeceleration, 0.f, 1.f); }

}

void MapInputTouch::SetEnable(bool inIsEnabled)
{
    // Only a real change resets, so repeating the present value does not cut a gesture short.
    if (std::exchange(m_isEnable, inIsEnabled) != inIsEnabled)
        ResetInput();
}

void MapInputTouch::ResetInput()
{
    m_inputDataArray = {};
    m_scrollInertiaInputData = {};
    m_scrollVelocity = {};
    m_doubleTouchBeginVector = {};
    m_lastDoubleTouchVector = {};
    m_isPinching = false;
    m_pinchVelocity = 0;
    m_isRotating = false;
    m_rotateVelocity = 0;
}

// Call only when hasTwoFingers() holds; both slots are dereferenced unchecked.
Vec2 MapInputTouch::betweenFingers() const { return m_inputDataArray[1]->Data.Pos - m_inputDataArray[0]->Data.Pos; }

// With two fingers, one moving 10 pixels while the other rests gives a delta of 5. The empty
// result tells scroll that all fingers are up.
std::optional<MapInputData> MapInputTouch::average() const
{
    MapInputData sum;
    int count = 0;
    for (const std::optional<InputData>& finger : m_inputDataArray) {
        if (!finger)
            continue;
        sum.Pos += finger->Data.Pos;
        sum.Delta += finger->Data.Delta;
        ++count;
    }
    if (count == 0)
        return {};
    return MapInputData {sum.Pos / float(count), sum.Delta / float(count)};
}

void MapInputTouch::AddInputData(int inPointerId, Vec2 inPosition, Vec2 inDelta)
{
    if (!m_isEnable)
        return;
    for (std::optional<InputData>& finger : m_inputDataArray) {
        if (finger && finger->PointerId == inPointerId) {
            finger->Data = {inPosition, finger->Data.Delta + inDelta}; // it may come several times in a frame
            return;
        }
    }
    // A finger ignored here can still take a slot later, since its drags arrive here too.
    const auto free = FindIf(m_inputDataArray, [](const std::optional<InputData>& finger) { return !finger; });
    if (!free)
        return; // a third finger
    *free = {inPointerId, {inPosition, inDelta}};
    // Starting both vectors alike makes the thresholds count from the moment the second finger
    // arrives, with no jump in the first frame.
    if (hasTwoFingers())
        m_doubleTouchBeginVector = m_lastDoubleTouchVector = betweenFingers();
}

void MapInputTouch::RemoveInputData(int inPointerId)
{
    if (!m_isEnable)
        return;
    // The pinch and rotate flags stay set, which lets Update carry on with their glide.
    for (std::optional<InputData>& finger : m_inputDataArray) {
        if (finger && finger->PointerId == inPointerId)
            finger.reset();
    }
}

void MapInputTouch::Update(float inSeconds)
{
    if (!m_isEnable)
        return;
    const Vec2 vector = hasTwoFingers() ? betweenFingers() : Vec2();
    if (hasTwoFingers())
        recognize(vector);
    if (m_isPinching)
        pinch(vector, inSeconds);
    if (m_isRotating)
        rotate(vector, inSeconds);
    // Stored only after pinch and rotate have compared against the old value.
    m_lastDoubleTouchVector = vector;
    scroll(inSeconds);
    // Cleared after scroll has read them; otherwise a resting finger would repeat its last move
    // every frame.
    for (std::optional<InputData>& finger : m_inputDataArray) {
        if (finger)
            finger->Data.Delta = {};
    }
}

// A turn may become a pinch too; while they pinch, fingers always turn a little.
void MapInputTouch::recognize(Vec2 inVector)
{
    if (m_isPinching)
        return;
    // Measured from the start of the touch: 200 pixels growing to 225 is a pinch. It is tested
    // before the turn, so it wins when both pass in one frame.
    if (std::abs(inVector.Length() - m_doubleTouchBeginVector.Length()) >= PINCH_BEGIN_THRESHOLD)
        m_isPinching = true;
    else if (std::abs(signedAngle(m_doubleTouchBeginVector, inVector)) >= ROTATE_BEGIN_THRESHOLD)
        m_isRotating = true;
}

void MapInputTouch::pinch(Vec2 inVector, float inSeconds)
{
    if (hasTwoFingers()) {
        // Counts from the last frame, so the distance spent reaching the threshold in earlier
        // frames is not sent.
        const float change = inVector.Length() - m_lastDoubleTouchVector.Length();
        if (change != 0)
            m_onZoom.Send(change * PINCH_ZOOM_FACTOR);
        m_pinchVelocity = perSecond(change, inSeconds);
        return;
    }
    if (m_pinchVelocity != 0)
        m_onZoom.Send(inSeconds * m_pinchVelocity * PINCH_ZOOM_FACTOR);
    m_pinchVelocity *= slowed(PINCH_DECELERATION_PARAM, inSeconds);
    // Fingers that rested in their last frame leave a velocity of 0, so the pinch ends here
    // without a glide.
    if (std::abs(m_pinchVelocity) <= PINCH_STOP_VELOCITY) {
        m_pinchVelocity = 0;
        m_isPinching = false;
    }
}

void MapInputTouch::rotate(Vec2 inVector, float inSeconds)
{
    if (hasTwoFingers()) {
        const float angle = signedAngle(m_lastDoubleTouchVector, inVector);
        if (angle != 0)
            m_onRotate.Send(angle);
        m_rotateVelocity = perSecond(angle, inSeconds);
        return;
    }
    if (m_rotateVelocity != 0)
        m_onRotate.Send(inSeconds * m_rotateVelocity);
    // A turn of 90 degrees a second over 0.1 seconds sends 9 degrees, then drops to 45.
    m_rotateVelocity *= slowed(ROTATE_DECELERATION_PARAM, inSeconds);
    if (std::abs(m_rotateVelocity) <= ROTATE_STOP_VELOCITY) {
        m_rotateVelocity = 0;
        m_isRotating = false;
    }
}

void MapInputTouch::scroll(float inSeconds)
{
    if (const std::optional<MapInputData> fingers = average()) {
        if (fingers->Delta != Vec2::ZERO)
            m_onMove.Send(*fingers);
        // Overwritten every frame, so only the last frame with a finger down decides the glide.
        m_scrollVelocity = inSeconds > 0 ? fingers->Delta / inSeconds : Vec2();
        m_scrollInertiaInputData = *fingers;
        return;
    }
    if (m_scrollVelocity == Vec2::ZERO)
        return;
    const Vec2 step = m_scrollVelocity * inSeconds;
    // The position advances with the step, so PrevPos() gives the place of the frame before, which
    // moveMap needs.
    m_scrollInertiaInputData = {m_scrollInertiaInputData.Pos + step, step};
    m_onMove.Send(m_scrollInertiaInputData);
    m_scrollVelocity = m_scrollVelocity * slowed(SCROLL_DECELERATION_PARAM, inSeconds);
    if (m_scrollVelocity.Length() <= SCROLL_STOP_VELOCITY)
        m_scrollVelocity = {};
}

}
