#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Player/Sortie/BaseItemData.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"

namespace Morvek {

struct BattleBattleApi;
struct SallyEventForwardApi;
struct SallyEventResumeApi;
struct SallyEventReturnApi;
struct SallyEventSallyApi;

// What an event keeps during one sortie. It is shown each reply, and each kind picks out what concerns it.
class EventData : public Counted {
public:
    int SquareId = 0;
    bool IsFirstSquare() const { return SquareId == 1; }
    virtual std::string OrientationLink() const { return {}; } // of the event's help page

    virtual void SetEventStartParameter(const SallyEventSallyApi& inReply) { SquareId = 1; }
    virtual void SetEventAdvancingParameter(const SallyEventForwardApi& inReply);
    virtual void SetEventReturnParameter(const SallyEventResumeApi& inReply);
    virtual void SetEventBattleParameter(const BattleBattleApi& inReply) { }
    virtual void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) { }

protected:
    // Brings that record up to date, or makes one, and tells the player's items its count.
    static Shared<BaseItemData> setItemSetupData(Shared<BaseItemData> inItem, const RConsumable& inSource);
};

}
