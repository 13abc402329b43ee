#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

// How the map is drawn: one style for each time of the day.
struct MapData final : Counted {
    explicit MapData(const WalkIndexApi& inReply)
        : AccessToken(inReply.mat), TileVer(inReply.map_tile_ver), StyleMorning(inReply.style->morning),
          StyleAfternoon(inReply.style->afternoon), StyleEvening(inReply.style->evening),
          StyleNight(inReply.style->night)
    {
    }

    const std::string AccessToken;
    const int TileVer; // another one: the stored tiles show an old map
    const std::string StyleMorning;
    const std::string StyleAfternoon;
    const std::string StyleEvening;
    const std::string StyleNight;
};

}
