#include "Scripts/Events/Koban/BattleKoban.h"

#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

VIEW(BattleKoban)

namespace {

const BattleHolder::EventDriver DRIVER {EventConst::KOBAN_TYPE, BattleKoban::StaticType};

}

}
