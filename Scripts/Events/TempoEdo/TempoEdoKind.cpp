#include "Scripts/Events/EventKind.h"
#include "Scripts/Events/Research/QuestMapResearch.h"
#include "Scripts/Events/TempoEdo/BattleTempoEdo.h"
#include "Scripts/Events/TempoEdo/QuestMapTempoEdoNew.h"
#include "Scripts/Events/TempoEdo/ResultTempoEdo.h"
#include "Scripts/Events/TempoEdo/TempoEdoData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleTempoEdo)

namespace {

// The survey that searches for mines. What it gives is paid as it is found, so that nothing is left to settle.
class TempoEdoKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<TempoEdoData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapTempoEdoNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapResearch::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleTempoEdo::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultTempoEdo>(inArguments, inResultHolder);
    }
};

const TempoEdoKind KIND {EventConst::TEMPO_EDO_TYPE};

}

}
