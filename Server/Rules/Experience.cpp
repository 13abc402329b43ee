/*
 * Adds experience to swords, their bonds and the player, and settles what new levels bring. Each
 * total only grows, up to the end of its table, and the level is then found from the rows that the
 * total has reached. For a sword, AddExperience next raises level and health and last tries the
 * upgrade, which tests the new level.
 */
#include "Server/Rules/Experience.h"

#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordEvolNormalMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"

namespace LocalServer {

namespace {

// Adds experience along the rows of one Type, and gives the level that is reached.
template<class Row, class Exp>
int climb(Exp& ioExp, int64_t inGain, int inType, int inHighestLevel)
{
    // The total stops at what the highest level takes: with 1000 for that level, 990 and a gain of
    // 50 make 1000. A negative gain counts as 0.
    const auto highest = Tables::Get<Row>({{&Row::Type, inType}, {&Row::Level, inHighestLevel}}).Exp;
    ioExp = Exp(std::min<int64_t>(ioExp + std::max<int64_t>(inGain, 0), highest));
    int level = 1;
    for (const Row* row : Tables::Where<Row>({{&Row::Type, inType}})) {
        if (row->Exp <= ioExp)
            level = std::max(level, row->Level);
    }
    return level;
}

void upgradeIfDue(Player& ioPlayer, Sword& ioSword, Growth& outGrowth)
{
    const int swordId = ioSword.sword_id;
    // Guests keep the form they came in, whatever level they reach.
    if (ioSword.is_guest)
        return;
    const auto* const due = Tables::Find<SwordEvolNormalMaster>({{&SwordEvolNormalMaster::SwordId, swordId}});
    const SwordMaster* const upgraded = FindForm(swordId, int(SwordSymbolEnum::Toku));
    if (!due || !upgraded || ioSword.level < due->Level)
        return;
    // Copied before ChangeForm, while the sword still has its old form but already its new level
    // and health.
    outGrowth.former = ioSword;
    ChangeForm(ioPlayer, ioSword, upgraded->SwordId);
    Heal(ioPlayer, ioSword); // it begins anew, without a wound
    outGrowth.evolution = REvolution {ioSword.serial_id, swordId, ioSword.sword_id, ioSword.hp};
}

}

Growth AddExperience(Player& ioPlayer, Sword& ioSword, int64_t inExp)
{
    const SwordMaster& row = SwordRow(ioSword.sword_id);
    // Taken before the level changes, to be compared with the values afterwards.
    const Stats before = StatsOf(ioSword);
    const int level = climb<SwordLevelMaster>(ioSword.exp, inExp, row.GrowType, row.MaxLevel);
    // The experience has been added even when no new level is reached.
    if (level <= ioSword.level)
        return {};
    // Holds the old level and health, so it must be made before both are changed below.
    const RParameterUp step {ioSword.serial_id, ioSword.level, ioSword.hp, MostHealth(ioPlayer, ioSword), level};
    ioSword.level = level;
    const Stats after = StatsOf(ioSword);
    // Health grows by as much as its maximum, which leaves the wound as deep as before: 30 of 40
    // becomes 33 of 43.
    ioSword.hp += after.hp - before.hp;
    // A level that changes no value still counts as a level up, but brings no parameter_up.
    Growth growth {.is_level_up = true, .parameter_up = after == before ? std::nullopt : std::optional(step)};
    upgradeIfDue(ioPlayer, ioSword, growth);
    return growth;
}

int64_t ExperienceFor(int inSwordId, int inLevel)
{
    using Row = SwordLevelMaster;
    return Tables::Get<Row>({{&Row::Type, SwordRow(inSwordId).GrowType}, {&Row::Level, inLevel}}).Exp;
}

void AddBondExperience(Sword& ioSword, int inExp)
{
    const SwordMaster& row = SwordRow(ioSword.sword_id);
    ioSword.falro_level = climb<SwordFalroLevelMaster>(ioSword.falro_exp, inExp, row.FalroGrowType, row.MaxFalroLevel);
}

PlayerGrowth AddPlayerExperience(Player& ioPlayer, int inExp)
{
    ResourcesOf(ioPlayer); // what has come in so far had the old level's limit
    Profile& profile = ioPlayer.Get<Profile>();
    const std::span<const LevelMaster> levels = Tables::All<LevelMaster>();
    // Added in 64 bits, so the sum can't overflow before it is capped. The cap is the last row's,
    // which relies on the table ending with the highest level.
    profile.exp = int(std::min<int64_t>(int64_t(profile.exp) + std::max(inExp, 0), levels.back().Exp));
    PlayerGrowth growth;
    for (const LevelMaster& row : levels) {
        // Each level passed pays its own money: going from 3 to 5 pays for 4 and 5.
        if (row.Level <= profile.level || row.Exp > profile.exp)
            continue;
        profile.level = row.Level;
        growth.is_level_up = true;
        growth.level_up_money += row.Money;
    }
    GrantMoney(ioPlayer, growth.level_up_money);
    growth.level = profile.level;
    growth.exp = profile.exp;
    return growth;
}

}
