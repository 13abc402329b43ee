#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class MorvekSceneManager;

// Blocks all touches while it lives. Locks may nest and overlap.
class [[nodiscard]] InputLock {
public:
    InputLock();
    ~InputLock();
    InputLock(const InputLock&) = delete;
    InputLock& operator=(const InputLock&) = delete;

private:
    Ref<MorvekSceneManager> m_sceneManager; // a restart brings a new one, which this lock doesn't concern
};

}
