/*
 * Describes the event to the code that handles events in general. The template base ties together
 * its data, map, result and settings, and the overrides add the earlier map, the battle component,
 * a few switches and the reward list. The single object at the end carries the event's type.
 */
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Koban/BattleKoban.h"
#include "Scripts/Events/Koban/Earlier/QuestMapKoban.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Koban/QuestMapKobanNew.h"
#include "Scripts/Events/Koban/ResultKoban.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKindOf.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"

namespace Morvek {

namespace {

// The gold-coin event. Its coins are paid as they drop, so that nothing is left to settle.
class KobanKind final
    : public EventKindOf<KobanData, QuestMapKobanNew, ResultKoban, EventSettings::SettingsColumnForKoban> {
public:
    using EventKindOf::EventKindOf;

    const ComponentType* EarlierMap() const override { return &QuestMapKoban::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleKoban::StaticType(); }
    bool HasPartyInfo() const override { return true; }
    bool WarnsOfInjury() const override { return true; }
    bool ShowsLevelAfterBattle() const override { return true; }
    void ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const override
    {
        outList.Rewards = EventReward::OfFloors(EventReward::PossessionItems(inEvent.koban));
        // Progress is counted in floors, not coins: 12 cleared floors out of 99 give a Point of 12
        // and a MaxTotalPoints of 99. An event without a floor selection gets a maximum of 0, and
        // First is not called.
        outList.Point = EventReward::ClearedFloors(inEvent);
        outList.MaxTotalPoints = inEvent.select_layer.IsEmpty() ? 0 : inEvent.select_layer.First().second.max;
    }
    std::string RestartLabel() const override { return LocalizationKeys::BATTLE::RESULT::BUTTON_CONTINUE_SEARCH; }
};

// Has static storage, so it lives as long as the program.
const KobanKind KIND {EventConst::KOBAN_TYPE};

}

}
