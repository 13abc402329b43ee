#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

#include <source_location>

namespace Morvek {

class MorvekSceneManager;

// Blocks all touches while it lives. Locks may nest and overlap. The log names the line that made the lock. emplace
// would name the library's, so pass it std::source_location::current().
class [[nodiscard]] InputLock {
public:
    explicit InputLock(std::source_location inHolder = std::source_location::current());
    ~InputLock();
    InputLock(const InputLock&) = delete;
    InputLock& operator=(const InputLock&) = delete;

private:
    Ref<MorvekSceneManager> m_sceneManager; // a restart brings a new one, which this lock doesn't concern
    std::source_location m_holder;
};

}
