#pragma once

#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Scenes/Home/Banners/EventMiniBannerImage.h"

// The banners of the other tab. One whose event has no row, or whose picture can't be had, is left out.
namespace Morvek {

// Each opens its card of stamps.
class EventReserveMiniBannerBehaviour final : public Component {
    COMPONENT(EventReserveMiniBannerBehaviour, Component)
public:
    Task<> Initialize(std::vector<HomeIndexApi::REventReserve> inEntries, MiniBannerColumn inColumn,
                      CancellationToken inToken);
};

// Each opens the popup that leads to the campaign's page.
class EventSerialCodeMiniBannerBehaviour final : public Component {
    COMPONENT(EventSerialCodeMiniBannerBehaviour, Component)
public:
    Task<> Initialize(std::vector<HomeIndexApi::REventSerialCode> inEntries, MiniBannerColumn inColumn,
                      CancellationToken inToken);
};

// Opens the notices.
class ServiceAnnounceMiniBannerBehaviour final : public Component {
    COMPONENT(ServiceAnnounceMiniBannerBehaviour, Component)
public:
    Task<> Initialize(HomeIndexApi::RServiceAnnounce inEntry, MiniBannerColumn inColumn, CancellationToken inToken);
};

}
