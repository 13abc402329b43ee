#pragma once

#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Scenes/Home/Banners/EventMiniBannerImage.h"
#include "Scripts/Scenes/Home/Banners/EventMiniBannerType.h"

namespace Morvek {

// The banners of the event tab, in the server's order. Each leads where its row of MiniBannerMaster says.
class EventMiniBannerBehaviour final : public Component {
    COMPONENT(EventMiniBannerBehaviour, Component)
public:
    Task<> Initialize(HomeIndexApi::RMiniBanner inMiniBanner, MiniBannerColumn inColumn, CancellationToken inToken);

private:
    Task<> addBanner(int inMiniBannerId, MiniBannerColumn inColumn, CancellationToken inToken);
    // Throws for a number that is no destination.
    static Task<> executeClickProcess(EventMiniBannerType inBannerType, CancellationToken inToken);
};

}
