#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

struct BattleBattleApi;
struct SallyEventForwardApi;
struct SallyEventResumeApi;
struct SallyEventReturnApi;
struct SallyEventSallyApi;

// What an event keeps during one sortie. It is shown each reply, and each kind picks out what concerns it.
class EventData : public Counted {
public:
    int SquareId = 1;
    bool IsFirstSquare() const { return SquareId == 1; }

    virtual void SetEventStartParameter(const SallyEventSallyApi& inReply) { SquareId = 1; }
    virtual void SetEventAdvancingParameter(const SallyEventForwardApi& inReply);
    virtual void SetEventReturnParameter(const SallyEventResumeApi& inReply);
    virtual void SetEventBattleParameter(const BattleBattleApi& inReply) { }
    virtual void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) { }
};

}
