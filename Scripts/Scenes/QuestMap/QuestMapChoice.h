#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct QuestMapArguments;

// Which of the two quest maps a sortie runs on. Today's quest top always leads to today's map. No reply tells on which
// of them an interrupted sortie had begun, so that is remembered on the device.
struct QuestMapChoice {
    // A sortie begins or goes on. Ask as soon as it is granted: the program may end while the party marches.
    static Shared<QuestMapArguments> FromTop(Shared<QuestMapArguments> inArguments);
    // The tops of the earlier generation: the earlier map, but for events that it hasn't got.
    static Shared<QuestMapArguments> FromEarlierTop(Shared<QuestMapArguments> inArguments);
    // From the map itself, the next floor or the same board again: Earlier/QuestMap/QuestMapBase.cpp
    static Shared<QuestMapArguments> FromMap(Shared<QuestMapArguments> inArguments);
    // From home, on with the interrupted sortie of an event.
    static Shared<QuestMapArguments> FromHome(Shared<QuestMapArguments> inArguments);
};

}
