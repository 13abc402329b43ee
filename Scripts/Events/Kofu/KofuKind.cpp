#include "Scripts/Events/EventKind.h"
#include "Scripts/Events/Kofu/BattleKofu.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"
#include "Scripts/Events/Kofu/ResultKofu.h"
#include "Scripts/Events/Research/QuestMapResearch.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleKofu)

namespace {

// The survey with the tower defence. What it gives is paid as it is found, so that nothing is left to settle.
class KofuKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<KofuData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapKofuNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapResearch::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleKofu::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultKofu>(inArguments, inResultHolder);
    }
};

const KofuKind KIND {EventConst::KOFU_TYPE};

}

}
