/*
 * Ties the classes of the bean throwing together for the common event code: data, both maps,
 * battle and result are made or named by one EventKind. Its switches tell that code how the event
 * differs from others.
 */
#include "Scripts/Events/Setsubun/BattleSetsubun.h"
#include "Scripts/Events/Setsubun/Earlier/EarlierResultSetsubun.h"
#include "Scripts/Events/Setsubun/Earlier/QuestMapSetsubun.h"
#include "Scripts/Events/Setsubun/QuestMapSetsubunNew.h"
#include "Scripts/Events/Setsubun/ResultSetsubun.h"
#include "Scripts/Events/Setsubun/SetsubunData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleSetsubun)

namespace {

// The bean throwing. What is given up at home brings no beans.
class SetsubunKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<SetsubunData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapSetsubunNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapSetsubun::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleSetsubun::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        // An instance of QuestMapBase means that the earlier map is running, and its result has to
        // tell the beans as well. Otherwise the plain result is made. The choice is taken anew for
        // each result.
        if (QuestMapBase::Instance())
            return Make<EarlierResultSetsubun>(inArguments, inResultHolder);
        return Make<ResultSetsubun>(inArguments, inResultHolder);
    }
    // The beans are counted in SetsubunData::TakeSettleUp when the reply arrives.
    bool IsDropBookedByResult() const override { return false; }
    bool HasPartyInfo() const override { return true; }
    bool WarnsOfInjury() const override { return true; }
};

// Nothing else in here uses this object. Constructing it is what passes the event type to
// EventKind.
const SetsubunKind KIND {EventConst::SETSUBUN_TYPE};

}

}
