#pragma once

#include "Scripts/Player/Swords/KiwameData.h"

namespace Morvek {

// The training journey: who may leave, who is away, and what was written. Common/Homecoming/TrainingJourney.h
// shows it.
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
    static LeaveData TakeLeaveData();                             // of the one who leaves next; the others still wait
    static void ClearLeaveData();
    static const std::optional<LetterData>& GetLetterData();
    static void ClearLetterData();
    static const std::optional<ReturnData>& GetReturnData();
    static void clearBackData();
    static void Reset(); // the next player's swords are other ones
};

}
