#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// A stand-in for the way to buy goods without leaving a screen: it sells nothing yet, and says so.
class PurchaseConfirmPopupManager final : public SingletonMonoBehaviour<PurchaseConfirmPopupManager> {
    COMPONENT(PurchaseConfirmPopupManager, Component)
public:
    Task<> OpenByConsumableId(int inConsumableId, CancellationToken inToken);
    // A confirmation has closed, with a purchase or without.
    const Observable<Unit>& CloseObservable() const { return m_closeSubject; }

private:
    Subject<> m_closeSubject;
};

}
