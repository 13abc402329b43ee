#include "Scripts/Scenes/QuestMap/Setters/SetupMap.h"

#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Events/Koban/QuestMapKobanNew.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/Setters/QuestMapNormal.h"
#include "Scripts/Scenes/QuestMap/Setters/QuestMapParallelPast.h"

namespace Morvek {

namespace {

using Maker = Shared<AbstractQuestMapSetter> (*)(MapHolder&, const QuestMapArguments&);

template<class Setter>
Shared<AbstractQuestMapSetter> makeEventSetter(MapHolder& inMapHolder, const QuestMapArguments& inArguments)
{
    return Make<Setter>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
}

// By the type of the event. A type without a row gets the normal setter.
const std::map<int, Maker> EVENT_SETTERS {
    {EventConst::KOBAN_TYPE, makeEventSetter<QuestMapKobanNew>},
};

}

Shared<AbstractQuestMapSetter> setupMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments)
{
    const PlayerData& player = PlayerData::Current();
    if (player.IsSelectEventSally() && player.IsEvent()) {
        const int type = BattleData::GetEventTypeByEventId();
        if (type == EventConst::NONE_TYPE)
            throw std::runtime_error("このイベントは「EventMaster」で存在していません！");
        if (const auto row = EVENT_SETTERS.find(type); row != EVENT_SETTERS.end())
            return row->second(inMapHolder, inArguments);
    }
    if (player.IsParallelPastSally())
        return Make<QuestMapParallelPast>(inMapHolder, inArguments.SallyData);
    return Make<QuestMapNormal>(inMapHolder, inArguments.SallyData);
}

}
