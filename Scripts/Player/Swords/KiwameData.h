#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Records/Castle/ControllerHome.h"
#include "Scripts/Records/Castle/HomeApi.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// A sword that is about to set out on its training journey.
struct LeaveData {
    LeaveData(int inSwordId, int inSerialId) : SwordId(inSwordId), SerialId(inSerialId) { }
    explicit LeaveData(const HomeStartUpApi::REvolution::RLeave& inLeave);
    explicit LeaveData(const JsonValue& inLeave);

    int SwordId;
    int SerialId;
};

// What a sword wrote home.
struct LetterData {
    explicit LetterData(const HomeStartUpApi::REvolution::RLetter& inLetter);
    explicit LetterData(const JsonValue& inLetter);

    int SerialId;
    int SwordId;
    int LetterId;
};

// A sword that is away.
class ReturnData {
public:
    explicit ReturnData(const ControllerHome::REvolution::RBack& inBack);
    void updateData(int inSwordSerialId, std::string_view inFinishedAt); // throws for a text that is no time
    bool IsReturn(DateTime inDateTime) const { return m_finishedAt < inDateTime; }

    int SerialId = 0;

private:
    DateTime m_finishedAt;
};

}
