#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// The store that sells the paid currency. There is none on a device without a store of its own.
class MobileShopManager final : public SingletonMonoBehaviour<MobileShopManager> {
    COMPONENT(MobileShopManager, Component)
public:
    // Finishes what was paid for and not delivered yet.
    Task<> Initialize(CancellationToken) { return {}; }
    // The goods of the store. Done when the player has left it.
    Task<> ShowPurchasePopup(CancellationToken) { return {}; }
    bool IsOpenedCompletePopup() const { return false; }
};

}
