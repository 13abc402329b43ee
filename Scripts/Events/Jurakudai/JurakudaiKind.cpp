#include "Scripts/Events/Jurakudai/JurakudaiData.h"
#include "Scripts/Events/Jurakudai/QuestMapJurakudai.h"
#include "Scripts/Events/Jurakudai/ResultJurakudai.h"
#include "Scripts/Events/Research/ResearchKind.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

namespace {

// The survey that ends with a grade.
const EarlierResearchKind<JurakudaiData, QuestMapJurakudai, ResultJurakudai, EventSettings::SettingsColumnForJurakudai>
    KIND {EventConst::JURAKUDAI_TYPE};

}

}
