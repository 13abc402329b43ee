#include "Scripts/Events/EventKind.h"
#include "Scripts/Events/Jurakudai/BattleJurakudai.h"
#include "Scripts/Events/Jurakudai/JurakudaiData.h"
#include "Scripts/Events/Jurakudai/QuestMapJurakudai.h"
#include "Scripts/Events/Jurakudai/ResultJurakudai.h"
#include "Scripts/Events/Research/QuestMapResearch.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleJurakudai)

namespace {

// The survey that ends with a grade. What it gives is paid as it is found, so that nothing is left to settle.
class JurakudaiKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<JurakudaiData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapJurakudai>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapResearch::StaticType(); }
    bool IsOnEarlierMapOnly() const override { return true; }
    const ComponentType* BattleDriver() const override { return &BattleJurakudai::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultJurakudai>(inArguments, inResultHolder);
    }
};

const JurakudaiKind KIND {EventConst::JURAKUDAI_TYPE};

}

}
