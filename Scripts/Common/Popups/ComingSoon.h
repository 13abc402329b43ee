#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Popups/PopupInfo.h"
#include "Scripts/Common/System/SceneData.h"

namespace Morvek {

// Stands before the ways to screens and popups that the content may not hold yet. Loading one of those would end in the
// error popup, behind a fade that never lifts; the player is told "coming soon" instead, and the screen stays as it is.
//     if (co_await ComingSoon::TellIfMissing(MorvekScene::Forge, token))
//         co_return;
class ComingSoon {
public:
    // True when it is missing; the notice is open then.
    static Task<bool> TellIfMissing(MorvekScene inScene, CancellationToken inToken);
    static Task<bool> TellIfMissing(AbstractPopupInfo inPopup, CancellationToken inToken);

    static Task<> Tell(CancellationToken inToken);

private:
    static Task<bool> tellIfMissing(std::string inAssetPath, CancellationToken inToken);
};

}
