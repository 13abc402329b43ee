#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/System/SceneData.h"

namespace Morvek {

// Stands before the ways to portrait mode and the raid, whose screens the content doesn't hold yet. Loading one would
// end in the error popup, behind a fade that never lifts; the player is told "coming soon" instead.
//     if (co_await ComingSoon::TellIfMissing(MorvekScene::Portrait, token))
//         co_return;
class ComingSoon {
public:
    // True when it is missing; the notice is open then.
    static Task<bool> TellIfMissing(MorvekScene inScene, CancellationToken inToken);
};

}
