#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// How a manager lets go of what it holds, without the scene manager knowing it. It stands in the manager's own file:
//     static const ResetHook s_reset {ResetHook::Moment::Restart, KiwameManager::Reset};
//     static const auto s_unload = ResetHook::UnloadAssetsOf<HorseIconManager>();
// Hooks of one moment run in no particular order.
class ResetHook {
public:
    enum class Moment {
        SceneChange, // the popups have closed, and the old scene is about to go
        Restart,     // the game starts anew, perhaps for another player; the managers' objects still exist
    };

    ResetHook(Moment inMoment, void (*inReset)());

    // For a singleton component that drops what it has loaded for the old scene.
    template<class Manager>
    static ResetHook UnloadAssetsOf(Moment inMoment = Moment::SceneChange)
    {
        return {inMoment, [] {
                    if (const auto manager = Manager::Instance())
                        manager->UnloadAssetBeforeNewScene();
                }};
    }

    static void Run(Moment inMoment);
};

}
