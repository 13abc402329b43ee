#pragma once

#include "Engine/Data/DateTime.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Api/Repository/Records/ControllerHome.h"
#include "Scripts/Api/Repository/Records/HomeApi.h"

namespace Morvek {

// A sword that is about to set out on its training journey.
struct LeaveData {
    int SwordId = 0;
    int SerialId = 0;
};

// What a sword wrote home.
struct LetterData {
    int SerialId = 0;
    int SwordId = 0;
    int LetterId = 0;
};

// A sword that is away.
struct ReturnData {
    bool IsReturn(DateTime inNow) const { return m_finishedAt && *m_finishedAt < inNow; }

    int SerialId = 0;
    std::optional<DateTime> m_finishedAt;
};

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
    static std::optional<LeaveData> TakeLeaveData();
    static void ClearLeaveData();
    static const std::optional<LetterData>& GetLetterData();
    static void ClearLetterData();
    static const std::optional<ReturnData>& GetReturnData();
    static void clearBackData();

    // ---- What the player sees of it. Someone must be about to leave, and the home scene comes anew afterwards.
    static Task<> LeaveStart(int inTutorialGuideNo, CancellationToken inToken);
    using Callback = std::function<void()>;
    // Offers to call a sword back before its time, for an item.
    static void OpenReturnConfirmPopup(int inSwordSerialId, Callback inOnPreCallback, Callback inOnCompleteCallBack,
                                       CancellationToken inToken);
    // Welcomes a sword back, if the server agrees. No item is 0. The screen stays dark for the second callback.
    static Task<> ExecuteLeaveBack(int inSwordSerialId, int inItemId, Callback inOnPreCallback,
                                   Callback inOnCompleteCallBack, CancellationToken inToken);
};

}
