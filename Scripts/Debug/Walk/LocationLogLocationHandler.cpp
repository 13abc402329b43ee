/*
 * Replays a recording by a clock that counts in the units of its records. Each frame moves the
 * clock on, passes the records it has reached, and places the walker between the last one passed
 * and the one ahead. Initialize has to come first, since it subscribes to the frames and starts
 * the playback. When no record is ahead, playback stops and the last position stays.
 */
#include "Scripts/Debug/Walk/LocationLogLocationHandler.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/UI/Pointer/EventSystem.h"

namespace Morvek {

LocationLogLocationHandler::LocationLogLocationHandler(const std::string& inFileName)
    : m_filePath(LocationLog::LocationLogUtil::LogFolderPath() / inFileName)
{
}

Task<LocationStatus> LocationLogLocationHandler::Initialize(CancellationToken)
{
    if (!std::filesystem::exists(m_filePath)) {
        m_status = LocationStatus::Failed;
        co_return m_status;
    }
    m_status = LocationStatus::Stopped;
    m_everyUpdate = FrameLoop::EveryUpdate().SubscribeUnowned([this](const Unit&) { update(); });
    // Play does nothing until this is set, so it has to precede the call.
    m_isInitialized = true;
    Play();
    co_return m_status;
}

void LocationLogLocationHandler::Dispose()
{
    m_logReader.reset();
    m_everyUpdate.End();
}

void LocationLogLocationHandler::Play()
{
    if (!m_isInitialized || m_status == LocationStatus::Failed || m_isPlaying)
        return;
    try {
        // A new reader starts at the first record, which is how playing again rewinds. An empty
        // file leaves both records unset, and the next unpaused update stops.
        m_logReader.emplace(m_filePath);
        m_current = m_logReader->ReadData();
        m_next = m_logReader->ReadData();
    } catch (const std::runtime_error&) {
        m_status = LocationStatus::Failed;
        return;
    }
    if (m_current) {
        m_interpLocation = m_current->Position;
        m_timeTicks = m_current->Time;
    }
    m_status = LocationStatus::Running;
    m_isPlaying = true;
}

void LocationLogLocationHandler::Stop()
{
    if (!m_isPlaying)
        return;
    m_status = LocationStatus::Stopped;
    // The current record is kept, so RawLocation still has an answer after the end.
    m_next.reset();
    m_logReader.reset();
    m_isPlaying = false;
    IsPaused = false;
}

void LocationLogLocationHandler::update()
{
    if (!m_isPlaying || IsPaused)
        return;
    // At speed 2, a frame of 0.02 seconds moves the clock by 400,000 units, which is 0.04 seconds
    // of the recording.
    m_timeTicks += int64_t(Time::UnscaledDelta() * m_playSpeed * float(LocationLog::UNITS_A_SECOND));
    // One frame can pass several records at a high speed or a low frame rate, hence a loop.
    while (m_next && m_timeTicks >= m_next->Time) {
        m_current = m_next;
        m_next = m_logReader->ReadData();
    }
    showLocation();
    if (!m_next)
        Stop();
}

void LocationLogLocationHandler::showLocation()
{
    if (!m_next) {
        m_interpLocation = m_current ? m_current->Position : Vector2d();
        return;
    }
    // With records at 10,000,000 and 30,000,000 and the clock at 15,000,000, the part is 0.25. A
    // length below 1 is not divided by and counts as arrived. A next record implies a current one,
    // because they are read in that order.
    const int64_t length = m_next->Time - m_current->Time;
    const double part = length < 1 ? 1 : double(m_timeTicks - m_current->Time) / double(length);
    m_interpLocation = m_current->Position + (m_next->Position - m_current->Position) * part;
}

LatLng LocationLogLocationHandler::RawLocation() const
{
    // The raw place is the record ahead, so it jumps from record to record while Location glides.
    const std::optional<LocationData>& newest = m_next ? m_next : m_current;
    return newest ? LatLng::FromVector2d(newest->Position) : LatLng();
}

void LocationLogLocationHandler::ForceRawLocation()
{
    if (!m_current)
        return;
    // With both ends at the same place, interpolation stays there until the clock passes the next
    // record.
    if (m_next)
        m_current->Position = m_next->Position;
    m_interpLocation = m_current->Position;
}

void LocationLogLocationHandler::DebugControl()
{
    if (!EventSystem::IsHeld(Key::F1))
        return;
    if (EventSystem::WasPressed(Key::Enter)) {
        if (m_isPlaying)
            Stop();
        else
            Play();
    }
    if (EventSystem::WasPressed(Key::P))
        IsPaused = !IsPaused;
    // Rounding brings a broken speed back to whole steps: from 1.4, Up gives 2 and Down gives 0.
    // SetPlaySpeed keeps it from going below 0.
    if (EventSystem::WasPressed(Key::Up))
        SetPlaySpeed(std::round(m_playSpeed) + 1);
    else if (EventSystem::WasPressed(Key::Down))
        SetPlaySpeed(std::round(m_playSpeed) - 1);
}

}
