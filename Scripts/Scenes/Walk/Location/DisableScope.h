#pragma once

#include "Scripts/Scenes/Walk/Location/ILocationMonitor.h"

namespace Morvek {

// Keeps something off for as long as it lives.
class [[nodiscard]] DisableScope {
public:
    explicit DisableScope(IDisableable& inDisableable) : m_disableable(&inDisableable) { m_disableable->Disable(); }
    DisableScope(const DisableScope&) = delete;
    ~DisableScope() { m_disableable->Enable(); }

private:
    Shared<IDisableable> m_disableable;
};

}
