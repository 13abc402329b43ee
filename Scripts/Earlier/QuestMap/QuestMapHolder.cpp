/*
 * Replaces the holder on waking with the map class that EventKind names for the event's type, or
 * with QuestMapBase where it names none; ERROR_ID leaves the holder in place.
 */
#include "Scripts/Earlier/QuestMap/QuestMapHolder.h"

#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/Events/EventKind.h"

namespace Morvek {

VIEW(QuestMapHolder)

void QuestMapHolder::addQuestMapScript()
{
    const int eventType = BattleData::GetEventTypeByEventId();
    if (eventType == ERROR_ID)
        return;
    const ComponentType* const map = EventKind::Of(eventType).EarlierMap();
    GetGameObject().Replace(*this, map ? *map : QuestMapBase::StaticType());
}

}
