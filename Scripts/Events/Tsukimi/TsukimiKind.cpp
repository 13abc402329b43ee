/*
 * Ties the moon viewing's classes to its event type. The base takes the data, the board's setter
 * and the result as template arguments, and the overrides add the earlier map and the battle's
 * component.
 */
#include "Scripts/Events/Tsukimi/BattleTsukimi.h"
#include "Scripts/Events/Tsukimi/QuestMapTsukimi.h"
#include "Scripts/Events/Tsukimi/QuestMapTsukimiSetter.h"
#include "Scripts/Events/Tsukimi/ResultTsukimi.h"
#include "Scripts/Events/Tsukimi/TsukimiData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKindOf.h"

namespace Morvek {

// BattleTsukimi is written wholly in its header, so its view is declared here.
VIEW(BattleTsukimi)

namespace {

// The moon viewing. It has only the earlier map.
class TsukimiKind final : public EventKindOf<TsukimiData, QuestMapTsukimiSetter, ResultTsukimi> {
public:
    using EventKindOf::EventKindOf;

    const ComponentType* EarlierMap() const override { return &QuestMapTsukimi::StaticType(); }
    bool IsOnEarlierMapOnly() const override { return true; }
    const ComponentType* BattleDriver() const override { return &BattleTsukimi::StaticType(); }
    bool HasPartyInfo() const override { return true; }
};

// Nothing else here uses this constant; it matters through its construction, before main().
const TsukimiKind KIND {EventConst::TSUKIMI_TYPE};

}

}
