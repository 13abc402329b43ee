/*
 * Carries the tab that the trade scene starts on, fixed from construction onwards.
 */
#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

enum class TradeTabType { Trade, Event };

struct TradeSceneArguments final : SceneArguments {
    explicit TradeSceneArguments(TradeTabType inStartTab) : StartTab(inStartTab) { }

    const TradeTabType StartTab;
};

}
