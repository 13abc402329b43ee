#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Common/RewardReceive/RewardData.h"

namespace Morvek {

// Shows what the player has received. Each is done when the player has closed its popup.
class RewardReceivePopupUtil {
public:
    static Task<> ShowMissionRewardReceiveItemsPopup(std::vector<RewardContentData> inRewards,
                                                     CancellationToken inToken);
    static Task<> ShowMissionRewardReceiveLaterPopup(CancellationToken inToken);
    static Task<> ShowResourceRewardReceiveItemsPopup(std::vector<RewardContentData> inRewards,
                                                      CancellationToken inToken);

    // One that has come while the hall is full doesn't introduce itself yet: it waits in the gift box.
    static Task<> TellWhereSwordWaits(CancellationToken inToken);

    // A sword that has come as a reward introduces itself.
    struct ArrivingSword {
        int swordId = 0;
        bool isNew = false;
        bool isSpecialFirstGet = false;
    };
    // One after another with the music lowered: the screen fades out before the first, and in after the last.
    static Task<> PlayArrivals(std::vector<ArrivingSword> inSwords, CancellationToken inToken);
};

}
