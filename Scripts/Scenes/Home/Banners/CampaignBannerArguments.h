/*
 * Carries what two campaign popups are opened with: the server's entry and the picture for it. The
 * fields are const, so they stay as they were built.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

struct ReserveBannerPopupArguments final : AbstractPopupArguments {
    // The entry is taken by value and moved in, so a caller handing over a temporary pays for no
    // extra copy.
    ReserveBannerPopupArguments(HomeIndexApi::REventReserve inEntry, Ref<Sprite> inImage, bool inIsLaunchFromMiniBanner)
        : Entry(std::move(inEntry)), Image(inImage), IsLaunchFromMiniBanner(inIsLaunchFromMiniBanner)
    {
    }

    const HomeIndexApi::REventReserve Entry;
    const Ref<Sprite> Image; // none when it couldn't be had
    const bool IsLaunchFromMiniBanner;
};

struct SerialCodeBannerPopupArguments final : AbstractPopupArguments {
    SerialCodeBannerPopupArguments(HomeIndexApi::REventSerialCode inEntry, Ref<Sprite> inImage)
        : Entry(std::move(inEntry)), Image(inImage)
    {
    }

    const HomeIndexApi::REventSerialCode Entry;
    const Ref<Sprite> Image; // none when it couldn't be had
};

}
