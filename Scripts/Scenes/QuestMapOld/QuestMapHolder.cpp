/*
 * Puts the event's earlier map in the holder's place on the same game object, or QuestMapBase if
 * its kind names none; with ERROR_ID the holder stays.
 */
#include "Scripts/Scenes/QuestMapOld/QuestMapHolder.h"

#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Events/EventKind.h"
#include "Scripts/Scenes/QuestMapOld/QuestMapBase.h"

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
