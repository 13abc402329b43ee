#pragma once

#include "Scripts/Records/Rows/RParameterUp.h"
#include "Server/Rules/Army.h"

namespace LocalServer {

// What a sword's new experience has brought about, as the replies tell it.
struct Growth {
    bool is_level_up = false;
    std::optional<RParameterUp> parameter_up; // one of its new levels has raised its values
    std::optional<REvolution> evolution;      // it has taken its upgraded form,
    std::optional<Sword> former;              // and this is how it stood in the old one, on its new level
};
// Experience ends at that of the highest level. Its wounds stay as they are.
Growth AddExperience(Player& ioPlayer, Sword& ioSword, int64_t inExp);
int64_t ExperienceFor(int inSwordId, int inLevel); // the whole that the level takes

// The bond that union deepens. Its rewards, for each level passed, are the caller's to give.
void AddBondExperience(Sword& ioSword, int inExp);

// The player's own, with what new levels bring, as all replies name it.
struct PlayerGrowth {
    bool is_level_up = false;
    int level_up_money = 0;
    int level = 0, exp = 0; // as they are now
};
PlayerGrowth AddPlayerExperience(Player& ioPlayer, int inExp);
void AddPlayerExperience(Player& ioPlayer, int inExp, auto& outReply)
{
    const PlayerGrowth growth = AddPlayerExperience(ioPlayer, inExp);
    outReply.is_level_up = growth.is_level_up;
    outReply.level_up_money = growth.level_up_money;
    outReply.level = growth.level;
    outReply.exp = growth.exp;
}

}
