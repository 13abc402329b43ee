#pragma once

#include "Engine/Core/Time.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Tells when a button that is held steps again. Its owner asks once a frame.
class RepeatTimer {
public:
    void Start(double inFirstSeconds, double inRepeatSeconds)
    {
        m_dueTime = Time::Now() + inFirstSeconds;
        m_repeatSeconds = inRepeatSeconds;
        m_hasStepped = false;
    }
    void Stop() { m_dueTime.reset(); }
    bool IsRunning() const { return m_dueTime.has_value(); }
    bool HasStepped() const { return m_hasStepped; } // since it was started

    // The next step counts from this frame: a slow frame never brings several at once.
    bool TakeStep()
    {
        if (!m_dueTime || Time::Now() + ROUNDING_SECONDS < *m_dueTime)
            return false;
        m_dueTime = Time::Now() + m_repeatSeconds;
        m_hasStepped = true;
        return true;
    }

private:
    static constexpr double ROUNDING_SECONDS = 1e-6; // what summing the frames' times may have lost

    std::optional<double> m_dueTime;
    double m_repeatSeconds = 0;
    bool m_hasStepped = false;
};

}
