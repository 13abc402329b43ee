#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the player sees when somebody leaves for his training, or comes back from it. KiwameManager knows who does.
class TrainingJourney {
public:
    using Callback = std::function<void()>;

    // The one who is about to leave asks the player for it. The home scene comes anew afterwards.
    static Task<> LeaveStart(int inTutorialGuideNo, CancellationToken inToken);
    // Offers to call a sword back before its time, for an item.
    static void OpenReturnConfirmPopup(int inSwordSerialId, Callback inOnPreCallback, Callback inOnCompleteCallBack,
                                       CancellationToken inToken);
    // Welcomes a sword back, if the server agrees. No item is 0. The screen stays dark for the second callback.
    static Task<> ExecuteLeaveBack(int inSwordSerialId, int inItemId, Callback inOnPreCallback,
                                   Callback inOnCompleteCallBack, CancellationToken inToken);
};

}
