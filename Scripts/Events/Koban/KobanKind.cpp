#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Koban/BattleKoban.h"
#include "Scripts/Events/Koban/Earlier/QuestMapKoban.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Koban/QuestMapKobanNew.h"
#include "Scripts/Events/Koban/ResultKoban.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

namespace {

// The gold-coin event. Its coins are paid as they drop, so that nothing is left to settle.
class KobanKind final : public EventKind {
public:
    using EventKind::EventKind;

    TypeGetter Settings() const override { return TypeOf<EventSettings::SettingsColumnForKoban>; }
    Shared<EventData> MakeEventData() const override { return Make<KobanData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapKobanNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* EarlierMap() const override { return &QuestMapKoban::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleKoban::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultKoban>(inArguments, inResultHolder);
    }
    bool HasPartyInfo() const override { return true; }
    bool WarnsOfInjury() const override { return true; }
    bool ShowsLevelAfterBattle() const override { return true; }
    void ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const override
    {
        outList.Rewards = EventReward::OfFloors(EventReward::PossessionItems(inEvent.koban));
        outList.Point = EventReward::ClearedFloors(inEvent);
        const auto floors = inEvent.select_layer.begin();
        outList.MaxTotalPoints = floors == inEvent.select_layer.end() ? 0 : floors->second.max;
    }
    std::string RestartLabel() const override { return LocalizationKeys::BATTLE::RESULT::BUTTON_CONTINUE_SEARCH; }
};

const KobanKind KIND {EventConst::KOBAN_TYPE};

}

}
