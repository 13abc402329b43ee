#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Api/Repository/Records/Sorties/ControllerResearch.h"
#include "Scripts/Common/PlayerState/Sortie/BaseItemData.h"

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

    // ---- For the earlier maps, which hand over the same replies as they came, and the surveys' blocks apart.
    virtual void SetEventStartParameter(const JsonValue& inReply) { }
    virtual void SetEventAdvancingParameter(const JsonValue& inReply) { }
    virtual void SetEventReturnParameter(const JsonValue& inReply) { }
    virtual void SetEventBattleParameter(const JsonValue& inReply) { }
    virtual void SetEventLeaveBattleParameter(const JsonValue& inReply) { }
    virtual void SetResearchSallyData(const ControllerResearch::AbstractResearchApi& inSurvey) { }
    virtual void SetResearchForwardData(const AbstractForwardResearch& inSurvey) { }
    virtual void SetResearchResumeData(const AbstractForwardResearch& inSurvey) { }

    static std::vector<int> GetArrayData(const JsonValue& inObject, std::string_view inKey); // empty when missing

protected:
    static std::vector<int> getMovableTileData(const JsonValue& inObject) { return GetArrayData(inObject, "next"); }
    // Brings that record up to date, or makes one, and tells the player's items its count.
    static Shared<BaseItemData> setItemSetupData(Shared<BaseItemData> inItem, const JsonValue& inSource);
    static Shared<BaseItemData> setItemSetupData(Shared<BaseItemData> inItem, const RConsumable& inSource);
};

}
