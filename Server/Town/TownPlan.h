#pragma once

#include "Engine/Core/Type.h"

namespace LocalServer {

// The town that players walk through, as the server draws it. The packer grows it from Content/Town/. All lengths are
// decimetres, counted from the town's middle to the east and the north.
struct TownPlan {
    static constexpr const char* FILE_NAME = "town.json";
    static constexpr int NUMBERS_OF_A_HOUSE = 5; // where it stands (two), how wide and deep, how turned (in degrees)

    // In the order in which they are drawn.
    enum Kind { PARK, POND, RIVER, CANAL, CASTLE, LANE, STREET, AVENUE, RAILWAY, STATION, QUARTER, LANDMARK };

    struct Name {
        std::string ja, en, zhtw;

        RECORD(Name, ja, en, zhtw)
    };
    // A way of some width, a place with an outline, or only a name at a point.
    struct Thing {
        int kind = LANE;
        int width = 0;
        std::vector<int> points; // x and y of each
        Name name;

        RECORD(Thing, kind, width, points, name)
    };

    // Of the middle, in degrees.
    double latitude = 0;
    double longitude = 0;
    std::vector<Thing> things;
    std::vector<int> houses;
    std::vector<std::string> pictures; // of the landmarks, in their order: PNG files in Base64

    RECORD(TownPlan, latitude, longitude, things, houses, pictures)
};

}
