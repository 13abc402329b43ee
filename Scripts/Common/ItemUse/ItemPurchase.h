#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Opens the purchase popup for an item that is lacking. When something has been bought there, or has failed to be,
// inOnRefresh is called and that popup closes. Done when it is open.
Task<> OfferItemPurchase(int inItemId, std::function<void()> inOnRefresh, CancellationToken inToken);

}
