#pragma once

#include "Engine/Core/Math.h"
#include "Server/Town/TownPlan.h"

namespace Pack {

// Content/Town/, whose README tells how it is written. Lengths are metres.
struct TownText {
    using Kind = LocalServer::TownPlan::Kind;

    struct Thing {
        Kind kind = Kind::LANE;
        float width = 0;
        LocalServer::TownPlan::Name name;
        std::vector<Engine::Vec2> points;
        std::string picture; // of a landmark: a drawing in Parts/Town/
        // Of a quarter: how its lanes are turned, and how far they lie apart.
        float turned = 0;
        Engine::Vec2 blocks;
    };

    float edge = 0;
    uint32_t seed = 0;
    std::vector<Thing> things;
};

// The one town of a folder. What can't be drawn is a Mistake.
TownText ReadTown(const std::filesystem::path& inFolder);

}
