/*
 * Holds two app-wide event streams as statics. The Notify methods send into them, and listeners
 * get the same objects as plain Observables, so they can subscribe but are not offered Send.
 */
#include "Scripts/Common/PlayerState/MorvekEvents.h"

#include "Engine/Core/Static.h"

namespace Morvek {

static Static<Subject<int>> s_onItemReceived;
static Static<Subject<>> s_onBadgeCountChanged;

const Observable<int>& MorvekEvents::OnItemReceivedObservable() { return *s_onItemReceived; }
void MorvekEvents::NotifyItemReceived(int inItemTypeFlags) { s_onItemReceived->Send(inItemTypeFlags); }

const Observable<Unit>& MorvekEvents::OnMissionAndReceiveBoxBadgeCountChangedObservable()
{
    return *s_onBadgeCountChanged;
}
void MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged() { s_onBadgeCountChanged->Send(); }

}
