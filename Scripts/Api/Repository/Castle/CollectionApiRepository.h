/*
 * Declares the requests for the collection as static methods, so no instance is needed. The
 * replies are only forward declared: a caller that reads one must include its record header.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct CollectionApi;
struct CollectionBuybgmApi;
struct CollectionBuycostumeApi;

// Outfits and music for the secretary.
class CollectionApiRepository {
public:
    static Task<CollectionApi> Index(CancellationToken inToken);
    static Task<CollectionBuycostumeApi> BuyCostume(int inCostumeShopId, int inItemId, CancellationToken inToken);
    static Task<CollectionBuybgmApi> BuyBgm(int inExchangeId, CancellationToken inToken);
};

}
