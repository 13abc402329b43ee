#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Power/BattlePower.h"
#include "Scripts/Events/Power/PowerData.h"
#include "Scripts/Events/Power/QuestMapPowerNew.h"
#include "Scripts/Events/Power/ResultPower.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/EventKindOf.h"

namespace Morvek {

VIEW(BattlePower)

namespace {

// The power event. What a sortie brings is paid as it comes, so that nothing is left to settle.
class PowerKind final : public EventKindOf<PowerData, QuestMapPowerNew, ResultPower> {
public:
    using EventKindOf::EventKindOf;

    const ComponentType* BattleDriver() const override { return &BattlePower::StaticType(); }
    bool HasPartyInfo() const override { return true; }
    bool WarnsOfInjury() const override { return true; }
    bool ShowsLevelAfterBattle() const override { return true; }
    std::string RestartLabel() const override { return LocalizationKeys::BATTLE::RESULT::BUTTON_CONTINUE_EXPANSION; }
};

const PowerKind KIND {EventConst::POWER_TYPE};

}

}
