#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

class RentaisenData;

// How each series ends once the server has settled it, on its map or at home: what the parties have learnt, what the
// player gets, and the way out.
class RentaisenResultHelper {
public:
    // Without a result no battle has been fought since the map was opened. An image lies behind both popups: at home.
    static Task<> ShowResultAndRewardPopups(Shared<RentaisenData> inRentaisenData,
                                            Maybe<BattleBattleApi::RResult> inResult, int inImageId,
                                            CancellationToken inToken);
    // Home, or back to the event's tab. Done when the new scene is on its way.
    static Task<> ExitAfterResult(bool inIsReturnHome, CancellationToken inToken);
};

}
