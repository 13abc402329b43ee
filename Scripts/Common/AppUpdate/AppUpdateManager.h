#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Keeps a player whose application is too old for the server at the way to the store.
class AppUpdateManager final : public Component {
    COMPONENT(AppUpdateManager, Component)
public:
    void Initialize();

private:
    Task<> askForUpdate(CancellationToken inToken);
};

}
