#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// Which banner stands above the special shop, and above each event's.
class ShopBannerModel {
public:
    void CreateData(const std::vector<int>& inEventIds);
    Task<> LoadBanner(CancellationToken inToken) const; // all of them
    // None for a tab without one.
    Task<Ref<Sprite>> GetBanner(ShopType inType, int inEventId, CancellationToken inToken) const;

private:
    std::map<int, std::string> m_eventBanners; // file names
};

}
