#include "Scripts/Events/Treasure/BattleTreasure.h"
#include "Scripts/Events/Treasure/QuestMapTreasure.h"
#include "Scripts/Events/Treasure/QuestMapTreasureSetter.h"
#include "Scripts/Events/Treasure/ResultTreasure.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

namespace {

// The treasure hunt. It has only the earlier map.
class TreasureKind final : public EventKind {
public:
    using EventKind::EventKind;

    TypeGetter Settings() const override { return TypeOf<EventSettings::SettingsColumnForTreasure>; }
    Shared<EventData> MakeEventData() const override { return Make<TreasureData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapTreasureSetter>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapTreasure::StaticType(); }
    bool IsOnEarlierMapOnly() const override { return true; }
    const ComponentType* BattleDriver() const override { return &BattleTreasure::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultTreasure>(inArguments, inResultHolder);
    }
};

const TreasureKind KIND {EventConst::TREASURE_TYPE};

}

}
