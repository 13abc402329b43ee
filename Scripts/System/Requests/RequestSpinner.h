#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class MorvekSceneManager;

// Shows the loading spinner while it lives, beside any others.
class [[nodiscard]] RequestSpinner {
public:
    RequestSpinner();
    ~RequestSpinner();
    RequestSpinner(const RequestSpinner&) = delete;
    RequestSpinner& operator=(const RequestSpinner&) = delete;

private:
    Ref<MorvekSceneManager> m_sceneManager; // a restart brings a new one, which this spinner doesn't concern
};

}
