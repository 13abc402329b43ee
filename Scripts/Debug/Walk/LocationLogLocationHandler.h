#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Debug/Walk/LocationLog.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"

namespace Morvek {

// Plays a recorded walk back, and stays where it ended.
class LocationLogLocationHandler final : public ILocationHandler {
public:
    explicit LocationLogLocationHandler(const std::string& inFileName); // in the folder of all recordings
    ~LocationLogLocationHandler() override { Dispose(); }

    Task<LocationStatus> Initialize(CancellationToken inToken) override;
    void OpenSetting() override { }
    void ForceRawLocation() override;
    LatLng RawLocation() const override;
    LatLng Location() const override { return LatLng::FromVector2d(m_interpLocation); }
    LocationStatus Status() const override { return m_status; }
    void Dispose() override;
    Task<> DisposeAsync() override { return {}; }

    void Play(); // from the beginning
    void Stop();
    bool IsPlaying() const { return m_isPlaying; }
    bool IsPaused = false;
    float PlaySpeed() const { return m_playSpeed; }
    void SetPlaySpeed(float inSpeed) { m_playSpeed = std::max(inSpeed, 0.f); }
    // While F1 is held: Return plays and stops, P pauses, the arrows change the speed.
    void DebugControl();

private:
    using LocationData = LocationLog::LocationData;

    void update();
    void showLocation();

    const std::filesystem::path m_filePath;
    bool m_isInitialized = false;
    std::optional<LocationLog::LocationLogReader> m_logReader;
    std::optional<LocationData> m_current;
    std::optional<LocationData> m_next;
    Vector2d m_interpLocation;
    int64_t m_timeTicks = 0; // as the records count
    LocationStatus m_status = LocationStatus::Stopped;
    bool m_isPlaying = false;
    float m_playSpeed = 1;
    Subscription m_everyUpdate;
};

}
