#include "Scripts/Events/EventKind.h"
#include "Scripts/Events/Research/QuestMapResearch.h"
#include "Scripts/Events/Tosa/BattleTosa.h"
#include "Scripts/Events/Tosa/QuestMapTosaNew.h"
#include "Scripts/Events/Tosa/ResultTosa.h"
#include "Scripts/Events/Tosa/TosaData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleTosa)

namespace {

// The survey with the boss who walks. What it gives is paid as it is found, so that nothing is left to settle.
class TosaKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<TosaData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapTosaNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapResearch::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleTosa::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultTosa>(inArguments, inResultHolder);
    }
};

const TosaKind KIND {EventConst::TOSA_TYPE};

}

}
