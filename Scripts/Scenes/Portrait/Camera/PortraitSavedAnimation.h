#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

// Tells for a moment that a picture was saved.
class PortraitSavedAnimation final : public Component {
    COMPONENT(PortraitSavedAnimation, Component)
public:
    Task<> PlayAnimation(CancellationToken inToken);

private:
    Ref<CanvasGroup> m_canvasGroup;
};

}
