/*
 * Settles IsOnEarlierMap, from which the arguments derive the scene's folder. The two tops store
 * the flag on the device when a sortie sets out; FromHome only reads it back.
 */
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

namespace {

Shared<QuestMapArguments> remember(Shared<QuestMapArguments> inArguments)
{
    SaveUtill::SetBoolean(PlayerPrefsKeyData::QUEST_MAP_IS_EARLIER, inArguments->IsOnEarlierMap);
    return inArguments;
}

}

Shared<QuestMapArguments> QuestMapChoice::FromTop(Shared<QuestMapArguments> inArguments)
{
    return remember(std::move(inArguments));
}

Shared<QuestMapArguments> QuestMapChoice::FromEarlierTop(Shared<QuestMapArguments> inArguments)
{
    // Outside an event this is true without asking EventKind; for an event whose EarlierMap() is
    // false, it is false.
    inArguments->IsOnEarlierMap = !BattleData::IsEvent() || EventKind::OfSortie().EarlierMap();
    return remember(std::move(inArguments));
}

Shared<QuestMapArguments> QuestMapChoice::FromHome(Shared<QuestMapArguments> inArguments)
{
    const EventKind& event = EventKind::OfSortie();
    const bool hasBegunThere = SaveUtill::GetBoolean(PlayerPrefsKeyData::QUEST_MAP_IS_EARLIER, false);
    // The stored flag alone isn't enough: if it is true but the event has no earlier map, the
    // result is still false.
    inArguments->IsOnEarlierMap = event.EarlierMap() && (hasBegunThere || event.IsOnEarlierMapOnly());
    return inArguments;
}

}
