#pragma once

#include "Engine/Data/JsonValue.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Adv/Records/AdvBaseData.h"

namespace Morvek {

// A story that the server has written: the "script" of its reply.
struct AdvRecollectionData final : AdvBaseData {
    explicit AdvRecollectionData(JsonValue inJson, Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : AdvBaseData(std::move(inOnCompleteAction), std::move(inOnPreAction)), Json(std::move(inJson))
    {
    }
    AdvRecollectionData(JsonValue inJson, bool inIsAfterFadeIn, Action inOnCompleteAction = {},
                        Action inOnPreAction = {})
        : AdvRecollectionData(std::move(inJson), std::move(inOnCompleteAction), std::move(inOnPreAction))
    {
        IsAfterFadeIn = inIsAfterFadeIn;
    }
    AdvRecollectionData(JsonValue inJson, bool inIsBeforeFade, bool inIsAfterFade, Action inOnCompleteAction = {},
                        Action inOnPreAction = {})
        : AdvRecollectionData(std::move(inJson), std::move(inOnCompleteAction), std::move(inOnPreAction))
    {
        IsBeforeFadeOut = IsBeforePlayAdvFadeIn = inIsBeforeFade;
        IsAfterPlayAdvFadeOut = IsAfterFadeIn = inIsAfterFade;
    }
    const ComponentType& SceneType() const override;

    const JsonValue Json;
    bool IsBeforeFadeOut = true;                          // before loading
    bool IsBeforePlayAdvFadeIn = true;                    // after the steps of "initialize"
    bool IsAfterPlayAdvFadeOut = true;                    // after those of "play"
    bool IsAfterFadeIn = true;                            // when the scene is gone
    std::function<Task<>(CancellationToken)> EventAction; // what the effect "event_action" runs, if anything
};

}
