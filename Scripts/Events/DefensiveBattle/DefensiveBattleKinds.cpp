/*
 * Describes training and raid as kinds of event, by naming the record, map, battle and result that
 * belong to them. One template answers for both from its type arguments, and the raid adds a panel
 * of its own. The two constants at the end have internal linkage, so other files can't refer to
 * them by name.
 */
#include "Scripts/Events/DefensiveBattle/DefensiveBattle.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleQuestMap.h"
#include "Scripts/Events/DefensiveBattle/DefensiveQuestResult.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

// Data is made afresh for a sortie. Map and Result are handed out as component types, not as
// objects, and Column is the type of the settings.
template<class Data, class Map, class Result, class Column>
class DefensiveBattleKind : public EventKind {
public:
    using EventKind::EventKind;

    TypeGetter Settings() const override { return TypeOf<Column>; }
    Shared<EventData> MakeEventData() const override { return Make<Data>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        // Both kinds share this setter, which has no board to load and gives an empty prefab path.
        return Make<DefensiveBattleMapSetter>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &Map::StaticType(); }
    bool IsOnEarlierMapOnly() const override { return true; }
    // The same driver fights both. Where they differ, as in the opening canvas, it looks at the
    // type of the event's record.
    const ComponentType* BattleDriver() const override { return &DefensiveBattle::StaticType(); }
    const ComponentType* EarlierResult() const override { return &Result::StaticType(); }
};

const DefensiveBattleKind<KunrenData, KunrenQuestMap, KunrenQuestResult, EventSettings::SettingsColumnForKunren>
    KUNREN {EventConst::KUNREN_TYPE};

class RaidKind final
    : public DefensiveBattleKind<RaidData, RaidQuestMap, RaidQuestResult, EventSettings::SettingsColumnForRaid> {
public:
    using DefensiveBattleKind::DefensiveBattleKind;

    std::string EarlierTopPanel() const override { return AssetPathUtil::EventView("EventQuestTopRaidContent"); }
};
const RaidKind RAID {EventConst::RAID_TYPE};

}

}
