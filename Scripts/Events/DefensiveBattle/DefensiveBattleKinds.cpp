#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Events/EventKind.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

namespace {

template<class Data>
class DefensiveBattleKind final : public EventKind {
public:
    using EventKind::EventKind;
    Shared<EventData> MakeEventData() const override { return Make<Data>(); }
};

const DefensiveBattleKind<KunrenData> KUNREN {EventConst::KUNREN_TYPE};
const DefensiveBattleKind<RaidData> RAID {EventConst::RAID_TYPE};

}

}
