#pragma once

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// A battle of the moon viewing tells its dumplings in the event's words.
class BattleTsukimi final : public BattleEvent {
    COMPONENT(BattleTsukimi, BattleEvent)
protected:
    std::string getDropRewardText() const override { return LocalizationKeys::EVENT::COMMON::ITEM_GET; }
};

}
