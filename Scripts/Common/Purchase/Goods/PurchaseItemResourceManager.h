#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// The shop's pictures on the static file server, in the present language. One that can't be had is none.
class PurchaseItemResourceManager {
public:
    static std::string GoodsIconPath(int inShopId);
    static Task<Ref<Sprite>> GetGoodsIcon(int inShopId, CancellationToken inToken);
    static Task<Ref<Sprite>> GetBanner(std::string inFileName, CancellationToken inToken);
    // Keeps them for GetBanner until Reset.
    static Task<> LoadBanner(std::vector<std::string> inFileNames, CancellationToken inToken);
    static void Reset();
};

}
