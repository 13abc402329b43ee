/*
 * Moves a point along a curve as time passes and turns it into a place on the map. With each
 * update move() changes the distance, keepOnCurve() brings it back between the ends, and the curve
 * gives the flat position from which latitude and longitude are worked out. Nothing moves until
 * the curve has a point. DebugControl() only sets the pause, direction and speed that the next
 * update reads.
 */
#include "Scripts/Debug/Walk/AbstractMovePointsLocationHandler.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/UI/Pointer/EventSystem.h"

namespace Morvek {

namespace {

constexpr double HIGHEST_SPEED = AbstractMovePointsLocationHandler::KPHtoMPS(5000);

// How much a press of an arrow changes the speed.
double speedStep()
{
    // Control without Shift changes nothing: the step stays at 1 km/h.
    if (!EventSystem::IsHeld(Key::Shift))
        return AbstractMovePointsLocationHandler::KPHtoMPS(1);
    return AbstractMovePointsLocationHandler::KPHtoMPS(EventSystem::IsHeld(Key::Control) ? 100 : 10);
}

}

AbstractMovePointsLocationHandler::AbstractMovePointsLocationHandler()
{
    // The handler holds this, so Dispose() and the destructor end the subscription themselves.
    m_everyUpdate = FrameLoop::EveryUpdate().SubscribeUnowned([this](const Unit&) {
        if (m_curve.PointCount() > 0) // it has been initialised
            move(Time::Delta());
    });
}

Task<LocationStatus> AbstractMovePointsLocationHandler::Initialize(CancellationToken)
{
    m_status = LocationStatus::Running;
    co_return m_status;
}

void AbstractMovePointsLocationHandler::move(double inSeconds)
{
    // A pause only makes the way zero; the place is still worked out, so a PositionDistance set
    // from outside shows even then.
    const double way = IsPaused ? 0 : MoveSpeed * inSeconds;
    PositionDistance = keepOnCurve(PositionDistance + (MoveDirection == Dir::Forward ? way : -way));
    m_mercatorPosition = m_curve.GetPositionByDistance(PositionDistance);
    m_rawLocation = LatLng::FromVector2d(Mercator::ToLatLng(m_mercatorPosition));
}

// What has gone beyond an open end comes back from it, as often as the way is long.
double AbstractMovePointsLocationHandler::keepOnCurve(double inDistance)
{
    const double length = RouteDistance();
    if (inDistance >= 0 && inDistance <= length)
        return inDistance;
    const double rest = std::fmod(std::abs(inDistance), length);
    const bool isBefore = inDistance < 0;
    // On a loop of 100, -30 becomes 70 and 130 becomes 30.
    if (m_curve.IsLoop())
        return isBefore ? length - rest : rest;
    if (!AutoDirectionSwitch)
        return isBefore ? 0 : length;
    const double beyond = isBefore ? -inDistance : inDistance - length;
    // An even number of whole lengths beyond the end means an odd number of turns. On a length of
    // 100, 130 turns once and lies at 70, going the other way; 230 turns twice and lies at 30,
    // with its direction kept.
    const bool isTurnedBack = int64_t(beyond / length) % 2 == 0;
    if (isTurnedBack)
        SwitchMoveDirection();
    return isBefore == isTurnedBack ? rest : length - rest;
}

void AbstractMovePointsLocationHandler::DebugControl()
{
    if (!EventSystem::IsHeld(Key::F1))
        return;
    if (EventSystem::WasPressed(Key::P))
        IsPaused = !IsPaused;
    if (EventSystem::WasPressed(Key::S))
        SwitchMoveDirection();
    if (EventSystem::WasPressed(Key::Up))
        MoveSpeed = std::min(MoveSpeed + speedStep(), HIGHEST_SPEED);
    else if (EventSystem::WasPressed(Key::Down))
        MoveSpeed = std::max(MoveSpeed - speedStep(), 0.0);
}

}
