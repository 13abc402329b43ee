#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Player/Swords/KiwameData.h"

namespace Morvek {

// The training journey: who may leave, who is away, and what was written.
class KiwameManager {
public:
    // A letter and a departure wait until they are cleared; who is away is as the last reply says.
    static void SetInfo(const HomeStartUpApi::REvolution& inEvolution);
    static void SetInfo(const ControllerHome::REvolution& inEvolution);

    static bool HasLeave();
    static bool HasLetter();
    static bool HasBack();
    static bool HasReturn(); // the one that is away is due

    static void SetLeaveData(int inSwordId, int inSwordSerialId); // the player's own choice, which goes first
    static void ClearLeaveData();
    static const std::optional<LetterData>& GetLetterData();
    static void ClearLetterData();
    static const std::optional<ReturnData>& GetReturnData();
    static void clearBackData();
    static void Reset(); // the next player's swords are other ones

    // ---- What the player sees of it: Common/Homecoming/TrainingJourney.cpp
    // The one who is about to leave asks the player for it. The home scene comes anew afterwards.
    static Task<> LeaveStart(int inTutorialGuideNo, CancellationToken inToken);
    using Callback = std::function<void()>;
    // Offers to call a sword back before its time, for an item.
    static void OpenReturnConfirmPopup(int inSwordSerialId, Callback inOnPreCallback, Callback inOnCompleteCallBack,
                                       CancellationToken inToken);
    // Welcomes a sword back, if the server agrees. No item is 0. The screen stays dark for the second callback.
    static Task<> ExecuteLeaveBack(int inSwordSerialId, int inItemId, Callback inOnPreCallback,
                                   Callback inOnCompleteCallBack, CancellationToken inToken);

private:
    static LeaveData takeLeaveData(); // of the one who leaves next; the others still wait
};

}
