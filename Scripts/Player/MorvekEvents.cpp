/*
 * Passes news from the code that learns it to whoever has subscribed, through one subject for each
 * kind. The subjects are private to this code, and callers get them only as Observables, so
 * sending goes through the Notify methods.
 */
#include "Scripts/Player/MorvekEvents.h"

#include "Engine/Core/Static.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

// Carries a combination of flags, not an ItemType: a sword and money together are 2 | 8, which is
// 10.
static Static<Subject<int>> s_onItemReceived;
static Static<Subject<>> s_onBadgeCountChanged;
static Static<Subject<std::vector<RInfoForSituation>>> s_onMapInfoReceived;

const Observable<int>& MorvekEvents::OnItemReceivedObservable() { return *s_onItemReceived; }
void MorvekEvents::NotifyItemReceived(int inItemTypeFlags) { s_onItemReceived->Send(inItemTypeFlags); }

const Observable<Unit>& MorvekEvents::OnMissionAndReceiveBoxBadgeCountChangedObservable()
{
    return *s_onBadgeCountChanged;
}
void MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged() { s_onBadgeCountChanged->Send(); }

const Observable<std::vector<RInfoForSituation>>& MorvekEvents::OnMapInfoReceivedObservable()
{
    return *s_onMapInfoReceived;
}
void MorvekEvents::NotifyMapInfoReceived(const std::vector<RInfoForSituation>& inInfo)
{
    s_onMapInfoReceived->Send(inInfo);
}

}
