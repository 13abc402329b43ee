#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/PopupInfo.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// The ways out of home, which its buttons, banners and login steps share.
class HomeLinks {
public:
    static void GoTo(MorvekScene inScene, Shared<SceneArguments> inArguments = {});
    // Done when the popup is there.
    static Task<Ref<AbstractPopup>> OpenPopup(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments,
                                              CancellationToken inToken);
    static Task<> Open(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments, CancellationToken inToken)
    {
        return Untyped(OpenPopup(inPopup, std::move(inArguments), std::move(inToken)));
    }
    static Task<> OpenUntilClosed(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments,
                                  CancellationToken inToken);

    // Expeditions need a second party; a player without one is told so.
    static Task<> GoToConquest(CancellationToken inToken);

    // For a login step that ends the visit: it comes back only by cancellation, so that no later step runs.
    static Task<> Leave(MorvekScene inScene, Shared<SceneArguments> inArguments, CancellationToken inToken);
};

}
