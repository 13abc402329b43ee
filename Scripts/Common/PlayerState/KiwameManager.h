#pragma once

#include "Engine/Data/DateTime.h"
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
};

}
