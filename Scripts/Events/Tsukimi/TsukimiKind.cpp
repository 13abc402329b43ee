#include "Scripts/Events/Tsukimi/BattleTsukimi.h"
#include "Scripts/Events/Tsukimi/QuestMapTsukimi.h"
#include "Scripts/Events/Tsukimi/QuestMapTsukimiSetter.h"
#include "Scripts/Events/Tsukimi/ResultTsukimi.h"
#include "Scripts/Events/Tsukimi/TsukimiData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattleTsukimi)

namespace {

// The moon viewing. It has only the earlier map.
class TsukimiKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<TsukimiData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapTsukimiSetter>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapTsukimi::StaticType(); }
    bool IsOnEarlierMapOnly() const override { return true; }
    const ComponentType* BattleDriver() const override { return &BattleTsukimi::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultTsukimi>(inArguments, inResultHolder);
    }
    bool HasPartyInfo() const override { return true; }
};

const TsukimiKind KIND {EventConst::TSUKIMI_TYPE};

}

}
