#include "Scripts/Events/Research/ResearchKind.h"
#include "Scripts/Events/TempoEdo/QuestMapTempoEdoNew.h"
#include "Scripts/Events/TempoEdo/ResultTempoEdo.h"
#include "Scripts/Events/TempoEdo/TempoEdoData.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

namespace {

// The survey that searches for mines.
const ResearchKind<TempoEdoData, QuestMapTempoEdoNew, ResultTempoEdo, EventSettings::SettingsColumnForTempoEdo> KIND {
    EventConst::TEMPO_EDO_TYPE};

}

}
