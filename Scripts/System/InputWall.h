#pragma once

#include <source_location>

namespace Morvek {

// Who keeps the player from touching anything. Locks are counted.
class InputWall {
public:
    void Lock(std::source_location inHolder);
    void Unlock(std::source_location inHolder); // his lock; without any, the last one
    void UnlockAll() { m_holders.clear(); }
    bool IsLocked() const { return !m_holders.empty(); }

    // Called once a frame: tells in the log who holds a wall that has stood for ten seconds.
    void ReportStanding();

private:
    std::vector<std::source_location> m_holders;
    double m_lockedAt = 0;
    bool m_isReported = false;
};

}
