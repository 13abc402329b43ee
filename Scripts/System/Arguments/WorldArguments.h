#pragma once

#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// The game servers that a new player may enter.
struct WorldArguments final : SceneArguments {
    explicit WorldArguments(OrderedMap<std::string, LoginIndexApi::RWorld> inWorld) : World(std::move(inWorld)) { }

    const OrderedMap<std::string, LoginIndexApi::RWorld> World;
};

}
