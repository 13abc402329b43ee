#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Power/BattlePower.h"
#include "Scripts/Events/Power/PowerData.h"
#include "Scripts/Events/Power/QuestMapPowerNew.h"
#include "Scripts/Events/Power/ResultPower.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

VIEW(BattlePower)

namespace {

// The power event. What a sortie brings is paid as it comes, so that nothing is left to settle.
class PowerKind final : public EventKind {
public:
    using EventKind::EventKind;

    Shared<EventData> MakeEventData() const override { return Make<PowerData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapPowerNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* BattleDriver() const override { return &BattlePower::StaticType(); }
    Shared<AbstractResultSetter> MakeResult(const Shared<ResultPopupArguments>& inArguments,
                                            ResultHolder& inResultHolder) const override
    {
        return Make<ResultPower>(inArguments, inResultHolder);
    }
    bool HasPartyInfo() const override { return true; }
    bool WarnsOfInjury() const override { return true; }
    bool ShowsLevelAfterBattle() const override { return true; }
    std::string RestartLabel() const override { return LocalizationKeys::BATTLE::RESULT::BUTTON_CONTINUE_EXPANSION; }
};

const PowerKind KIND {EventConst::POWER_TYPE};

}

}
