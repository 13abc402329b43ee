#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Events/Kumamoto/QuestMapKumamoto.h"
#include "Scripts/Events/Kumamoto/ResultKumamoto.h"
#include "Scripts/Events/Research/ResearchKind.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

namespace {

// The survey of a locked castle.
const EarlierResearchKind<KumamotoData, QuestMapKumamoto, ResultKumamoto, EventSettings::SettingsColumnForKumamoto>
    KIND {EventConst::KUMAMOTO_TYPE};

}

}
