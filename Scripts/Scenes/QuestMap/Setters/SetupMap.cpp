/*
 * Chooses the setter that will run the sortie's map, from the kind of event and the player's
 * current selection.
 */
#include "Scripts/Scenes/QuestMap/Setters/SetupMap.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/Setters/QuestMapNormal.h"
#include "Scripts/Scenes/QuestMap/Setters/QuestMapParallelPast.h"

namespace Morvek {

Shared<AbstractQuestMapSetter> setupMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments)
{
    // The event is asked first and wins over the other two; a null answer means that it has no map
    // of its own.
    if (Shared<AbstractQuestMapSetter> map = EventKind::OfSortie().MakeMap(inMapHolder, inArguments))
        return map;
    if (PlayerData::Current().IsParallelPastSally())
        return Make<QuestMapParallelPast>(inMapHolder, inArguments.SallyData);
    return Make<QuestMapNormal>(inMapHolder, inArguments.SallyData);
}

}
