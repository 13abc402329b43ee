#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// Of the battle's record this event takes only the secretary's health. So its drops are counted by the result popup.
class BattleSetsubun final : public BattleEvent {
    COMPONENT(BattleSetsubun, BattleEvent)
    void chooseJsonCategory(const std::string& inKey, const JsonValue& inValue) override
    {
        if (inKey.starts_with("secretary_hp"))
            BattleEvent::chooseJsonCategory(inKey, inValue);
    }
};

}
