#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RInfoForSituation;

// News for screens that didn't cause it themselves. Who isn't there to hear it misses it.
class MorvekEvents {
public:
    static const Observable<int>& OnItemReceivedObservable(); // bits of ItemTypeFlag
    static void NotifyItemReceived(int inItemTypeFlags);

    static const Observable<Unit>& OnMissionAndReceiveBoxBadgeCountChangedObservable();
    static void NotifyMissionAndReceiveBoxBadgeCountChanged();

    // What a sortie's reply wants the fox to say on the map, when the player is still there.
    static const Observable<std::vector<RInfoForSituation>>& OnMapInfoReceivedObservable();
    static void NotifyMapInfoReceived(const std::vector<RInfoForSituation>& inInfo);
};

}
