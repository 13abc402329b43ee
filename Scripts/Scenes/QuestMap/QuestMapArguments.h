#pragma once

#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// The sortie that the map is to run. Its kind is the one that PlayerData names; a resumed one comes as an empty record.
struct QuestMapArguments final : SceneArguments {
    explicit QuestMapArguments(Shared<AbstractSallyData> inSallyData, Shared<EventData> inCurrentEvent = {})
        : SallyData(std::move(inSallyData)), CurrentEvent(std::move(inCurrentEvent))
    {
    }

    const Shared<AbstractSallyData> SallyData;
    const Shared<EventData> CurrentEvent; // only of an event's sortie
    bool IsOnEarlierMap = false;          // QuestMapChoice knows

    std::string_view SceneFolder() const override { return IsOnEarlierMap ? "Earlier/" : ""; }
};

}
