/*
 * Turns a pair of formations into the factors for those who stand in the first. The table forms a
 * ring in which each formation beats exactly one other.
 */
#include "Server/Battle/Formations.h"

namespace LocalServer {

namespace {

constexpr double UP = 1.15, DOWN = 0.88, ADVANTAGE = 1.12;

struct Formation {
    int beatenBy;
    Stance stance;
};

// What PreBattle.view promises.
constexpr Formation FORMATIONS[FORMATION_COUNT] {
    {2, {.attack = UP, .speed = DOWN, .force = UP}},
    {5, {.attack = UP, .defence = DOWN, .critical = 1.5}},
    {6, {.defence = 1.25, .speed = DOWN}},
    {1, {.defence = UP, .force = DOWN, .critical = 1.3, .missiles = 1.3}},
    {3, {.attack = 0.98, .speed = 1.6}},
    {4, {.speed = UP, .force = 1.4, .critical = 0.6}},
};

const Formation& formationOf(int inId)
{
    Require(inId >= 1 && inId <= FORMATION_COUNT, "there is no such formation");
    return FORMATIONS[inId - 1];
}

}

bool Beats(int inFormationId, int inOtherFormationId)
{
    return formationOf(inOtherFormationId).beatenBy == inFormationId;
}

Stance StanceOf(int inFormationId, int inOtherFormationId)
{
    // Only the winner's stance changes; the loser feels it through the stronger enemy. Formation 2
    // against 1 has attack 1.15 * 1.12 = 1.288 and defence 0.88 * 1.12 = 0.9856.
    Stance stance = formationOf(inFormationId).stance;
    if (Beats(inFormationId, inOtherFormationId)) {
        stance.attack *= ADVANTAGE;
        stance.defence *= ADVANTAGE;
    }
    return stance;
}

}
