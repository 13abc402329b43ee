#include "Scripts/Events/Research/ResearchKind.h"
#include "Scripts/Events/Tosa/QuestMapTosaNew.h"
#include "Scripts/Events/Tosa/ResultTosa.h"
#include "Scripts/Events/Tosa/TosaData.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

namespace {

// The survey with the boss who walks.
const ResearchKind<TosaData, QuestMapTosaNew, ResultTosa, EventSettings::SettingsColumnForTosa> KIND {
    EventConst::TOSA_TYPE};

}

}
