#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Scripts/Player/ApptimeManager.h"

namespace Morvek {

// A stage with the game clock, which stands where the last reply has set it.
struct ClockStage : Stage {
    explicit ClockStage(std::string_view inNow = "2026-07-26 18:00:00")
    {
        GameObject::Create("Clock").AddComponent<ApptimeManager>();
        SetNow(inNow);
    }
    static void SetNow(std::string_view inNow) { ApptimeManager::Instance()->SetNow(*ParseDateTime(inNow)); }
};

}
