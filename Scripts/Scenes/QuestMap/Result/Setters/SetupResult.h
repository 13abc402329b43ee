#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/AbstractResultSetter.h"

namespace Morvek {

// The setter for sparring, or of the kind of sortie that PlayerData names. Throws for an event that the tables don't
// know.
Shared<AbstractResultSetter> setupResult(const Shared<ResultPopupArguments>& inArguments, ResultHolder& inResultHolder);

}
