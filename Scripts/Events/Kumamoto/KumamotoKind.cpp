#include "Scripts/Events/EventKind.h"
#include "Scripts/Events/Kumamoto/BattleKumamoto.h"
#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Events/Kumamoto/QuestMapKumamoto.h"
#include "Scripts/Events/Kumamoto/ResultKumamoto.h"
#include "Scripts/Events/Research/QuestMapResearch.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleKumamoto)

namespace {

// The survey of a locked castle. What it gives is paid as it is found, so that nothing is left to settle.
class KumamotoKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<KumamotoData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapKumamoto>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapResearch::StaticType(); }
    bool IsOnEarlierMapOnly() const override { return true; }
    const ComponentType* BattleDriver() const override { return &BattleKumamoto::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultKumamoto>(inArguments, inResultHolder);
    }
};

const KumamotoKind KIND {EventConst::KUMAMOTO_TYPE};

}

}
