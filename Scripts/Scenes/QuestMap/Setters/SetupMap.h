#pragma once

#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"

namespace Morvek {

struct QuestMapArguments;

// The setter of the kind of sortie that PlayerData names. Throws for an event that the tables don't know.
Shared<AbstractQuestMapSetter> setupMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments);

}
