#pragma once

#include "Server/Core/Common.h"

namespace LocalServer {

constexpr int FORMATION_COUNT = 6; // their ids count from 1

// By what a formation multiplies the values of those who stand in it.
struct Stance {
    double attack = 1, defence = 1, speed = 1, force = 1, critical = 1, missiles = 1;
};

bool Beats(int inFormationId, int inOtherFormationId);
// Also with the advantage or disadvantage against the other one.
Stance StanceOf(int inFormationId, int inOtherFormationId);

}
