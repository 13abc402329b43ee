/*
 * Binds the treasure hunt's data, map setter, result and settings to its event type, and names the
 * components for its map and battle.
 */
#include "Scripts/Events/Treasure/BattleTreasure.h"
#include "Scripts/Events/Treasure/QuestMapTreasure.h"
#include "Scripts/Events/Treasure/QuestMapTreasureSetter.h"
#include "Scripts/Events/Treasure/ResultTreasure.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKindOf.h"

namespace Morvek {

namespace {

// The treasure hunt. It has only the earlier map.
class TreasureKind final : public EventKindOf<TreasureData, QuestMapTreasureSetter, ResultTreasure,
                                              EventSettings::SettingsColumnForTreasure> {
public:
    using EventKindOf::EventKindOf;

    const ComponentType* EarlierMap() const override { return &QuestMapTreasure::StaticType(); }
    bool IsOnEarlierMapOnly() const override { return true; }
    const ComponentType* BattleDriver() const override { return &BattleTreasure::StaticType(); }
};

// Built during static initialization, whose order across source files is not fixed, so
// construction must not depend on objects that another file sets up at run time.
const TreasureKind KIND {EventConst::TREASURE_TYPE};

}

}
