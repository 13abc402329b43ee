#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"
#include "Scripts/Events/Kofu/ResultKofu.h"
#include "Scripts/Events/Research/ResearchKind.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

namespace {

// The survey with the tower defence.
const ResearchKind<KofuData, QuestMapKofuNew, ResultKofu, EventSettings::SettingsColumnForKofu> KIND {
    EventConst::KOFU_TYPE};

}

}
