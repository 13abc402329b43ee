#include "Server/Rules/Sorties/Enemies.h"

#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

namespace {

// No player comes near these serial ids.
constexpr int FIRST_SERIAL_ID = 900'000'001, FIRST_SOLDIER_SERIAL_ID = 900'000'101;
constexpr int FIRST_ENEMY_SOLDIERS = 1001, SOLDIER_RANKS = 3;

constexpr int DUSK_GENERAL = 100008, SEA_GENERAL = 100009;
constexpr int FIRST_GENERAL_DIFFICULTY = 4;
constexpr int MAPS_OF_AN_ERA = 4, LAST_ERA = 8;

// The shadows, and the difficulty from which each is met.
constexpr std::pair<int, int> SHADOWS[] {{100001, 1}, {100002, 1}, {100003, 2}, {100004, 4},
                                         {100006, 9}, {100005, 7}, {100007, 12}};

struct Recruit {
    int swordId;
    double strength; // times the values of its row
    int size = 1;
};

// It grows a little from map to map, and by a step with each era: by smaller ones later, as the levels of swords do.
// Tests/Server/Week plays a new player's first months against it.
double strengthAt(int inDifficulty)
{
    constexpr double OF_ERAS[] {1, 1.45, 1.68, 1.88, 2.12, 2.33, 2.44, 2.53}, OF_A_MAP = 0.03;
    const int earlierMaps = std::max(inDifficulty, 1) - 1;
    const size_t era = std::min(size_t(earlierMaps / MAPS_OF_AN_ERA), std::size(OF_ERAS) - 1);
    return OF_ERAS[era] + OF_A_MAP * (earlierMaps % MAPS_OF_AN_ERA + 1);
}

// Usual bands wear a party down; whether it is strong enough shows against their leader. After the very first map,
// the first two eras ask a little more than events do, which are open to everybody.
double strengthOf(const Encounter& inEncounter)
{
    constexpr double OF_EARLY_MAPS = 1.05;
    const bool isEarly = inEncounter.difficulty > 1 && inEncounter.difficulty <= 2 * MAPS_OF_AN_ERA
        && inEncounter.kind != SortieKind::Event;
    const double usual = strengthAt(inEncounter.difficulty) * (isEarly ? OF_EARLY_MAPS : 1);
    if (inEncounter.is_powerful)
        return usual * 1.25;
    return inEncounter.is_boss ? usual * (1.08 + 0.0065 * inEncounter.difficulty) : usual;
}

int pickShadow(Chance& ioLuck, int inDifficulty)
{
    std::vector<int> known;
    for (const auto& [swordId, from] : SHADOWS) {
        if (inDifficulty >= from)
            known.push_back(swordId);
    }
    return ioLuck.Pick(known);
}

// He is stronger by his row, and takes more places. The General of the Sea is stronger still, on which the steps
// between the eras count; in events a star means the same whoever leads.
Recruit makeGeneral(int inSwordId, const Encounter& inEncounter, double inStrength)
{
    const bool isWeakened = inSwordId == SEA_GENERAL && inEncounter.kind == SortieKind::Event;
    return {inSwordId, inStrength * (isWeakened ? 0.55 : 0.72), 2};
}

// Six ogres together are stronger than a leader with his band, above all where he would have few with him.
Recruit makeOgre(Chance& ioLuck, const Encounter& inEncounter, double inStrength)
{
    const double share = !inEncounter.is_boss ? 1 : inEncounter.difficulty < FIRST_GENERAL_DIFFICULTY ? 0.55 : 0.78;
    return {ioLuck.Between(FIRST_OGRE, LAST_OGRE), inStrength * share};
}

// From the third era on, each map has a leader of its own: a shadow, and in the castle behind the others a general. The
// last of all is that of the Dusk, whose castle it is.
bool hasOwnLeader(const Encounter& inEncounter)
{
    return inEncounter.kind == SortieKind::Normal && inEncounter.is_boss && inEncounter.difficulty > 2 * MAPS_OF_AN_ERA;
}

Recruit ownLeader(const Encounter& inEncounter, double inStrength)
{
    constexpr int OF_EVEN_ERAS[] {100007, 100004, 100003}, OF_ODD_ERAS[] {100006, 100003, 100005};
    const bool isEven = inEncounter.episode_id % 2 == 0;
    if (inEncounter.field_id < MAPS_OF_AN_ERA)
        return {(isEven ? OF_EVEN_ERAS : OF_ODD_ERAS)[inEncounter.field_id - 1], inStrength * 1.1};
    if (isEven && inEncounter.episode_id != LAST_ERA)
        return {SEA_GENERAL, inStrength * 0.8, 2};
    return {DUSK_GENERAL, inStrength * 0.9, 2};
}

Recruit leaderOf(Chance& ioLuck, const Encounter& inEncounter, double inStrength)
{
    if (inEncounter.has_ogres)
        return makeOgre(ioLuck, inEncounter, inStrength);
    if (IsGeneral(inEncounter.leader_id))
        return makeGeneral(inEncounter.leader_id, inEncounter, inStrength);
    if (inEncounter.leader_id != 0)
        return {inEncounter.leader_id, inStrength};
    if (inEncounter.is_powerful)
        return {SEA_GENERAL, inStrength * 0.8, 3};
    if (hasOwnLeader(inEncounter))
        return ownLeader(inEncounter, inStrength);
    if (inEncounter.is_boss && inEncounter.difficulty >= FIRST_GENERAL_DIFFICULTY)
        return makeGeneral(inEncounter.episode_id % 2 == 0 ? SEA_GENERAL : DUSK_GENERAL, inEncounter, inStrength);
    return {pickShadow(ioLuck, inEncounter.difficulty + (inEncounter.is_boss ? 1 : 0)), inStrength * 1.1};
}

void addSoldiers(Chance& ioLuck, Fighter& ioFighter, int inOrder, int inDifficulty)
{
    const int units =
        std::min((inDifficulty + ioLuck.Between(0, 3)) / 5, SwordRow(ioFighter.member.sword_id).EquipSlot);
    const int rank = std::min(inDifficulty / 12, SOLDIER_RANKS - 1);
    for (int slot = 1; slot <= units; ++slot) {
        const int type = ioLuck.Pick(SoldierTypesOf(ioFighter.member.type));
        const EquipMaster& row = EquipRow(FIRST_ENEMY_SOLDIERS + (type - 1) * SOLDIER_RANKS + rank);
        GiveSoldiers(ioFighter.member, slot, FIRST_SOLDIER_SERIAL_ID + 10 * inOrder + slot, row.EquipId, row.Soldier);
    }
}

Fighter makeFighter(const Recruit& inRecruit, int inOrder, int inLevel)
{
    const SwordMaster& row = SwordRow(inRecruit.swordId);
    const auto scaled = [&](int value) { return std::max(1, int(value * inRecruit.strength)); };
    Fighter fighter {.stats = {scaled(row.Hp) * inRecruit.size, scaled(row.Atk), scaled(row.Def), scaled(row.Mobile),
                               scaled(row.Back), scaled(row.Scout), scaled(row.Hide)}};
    Member& member = fighter.member;
    member.serial_id = FIRST_SERIAL_ID + inOrder;
    member.sword_id = row.SwordId;
    member.type = row.Type;
    member.rarity = row.Rarity;
    member.level = inLevel;
    member.hp = member.hp_max = fighter.stats.hp;
    member.fatigue = RESTED;
    member.size = inRecruit.size;
    return fighter;
}

// A boss who takes more than one place lends his name to the party.
std::string nameOf(const Player& inPlayer, EnemyRank inRank, const Member& inLeader)
{
    if (inRank == EnemyRank::Powerful)
        return inPlayer.Text("SERVER-ENEMY-ELITE");
    if (inRank == EnemyRank::Boss && inLeader.size > 1)
        return NameOf(inPlayer, {ItemType::SWORD, inLeader.sword_id, 1});
    if (inRank == EnemyRank::Boss)
        return inPlayer.Text("SERVER-ENEMY-MAIN_FORCE");
    return inPlayer.Text("SERVER-ENEMY-BAND");
}

}

bool IsGeneral(int inSwordId) { return inSwordId == DUSK_GENERAL || inSwordId == SEA_GENERAL; }

Side EnemyParty(const Player& inPlayer, const Encounter& inEncounter)
{
    Chance luck {inEncounter.seed};
    const int difficulty = inEncounter.difficulty;
    const bool isUsual = RankOf(inEncounter) == EnemyRank::Usual;
    const double strength = strengthOf(inEncounter);
    const bool areAllOgres = inEncounter.has_ogres && inEncounter.is_boss;
    const int places = areAllOgres ? Party::SIZE : std::min(2 + difficulty / 2 + (isUsual ? 0 : 1), Party::SIZE);

    const int formationId = inEncounter.formation_id;
    Side side {.formation_id = formationId != 0 ? formationId : luck.Between(1, FORMATION_COUNT),
               .level = std::min(3 * difficulty - 2, 99)};
    for (int taken = 0; taken < places; taken += side.fighters.back().member.size) {
        const int order = int(side.fighters.size());
        const Recruit recruit = taken == 0 || areAllOgres ? leaderOf(luck, inEncounter, strength)
                                                          : Recruit {pickShadow(luck, difficulty), strength};
        Fighter fighter = makeFighter(recruit, order, side.level);
        addSoldiers(luck, fighter, order, difficulty);
        Enlist(side, std::move(fighter));
    }
    side.party_name = nameOf(inPlayer, RankOf(inEncounter), side.fighters.front().member);
    return side;
}

// The general of a small squad is no match for that of a whole one. That of the Sea is weakened here, too: a squad's
// level means the same whoever leads it.
std::vector<Fighter> Reserves(const Encounter& inEncounter, int inSquadSize)
{
    constexpr int GENERAL_SIZE = 3;
    const int generalId = IsGeneral(inEncounter.leader_id) ? inEncounter.leader_id
        : inEncounter.field_id % 2 == 0                    ? SEA_GENERAL
                                                           : DUSK_GENERAL;
    const double share = (generalId == SEA_GENERAL ? 0.61 : 0.8) * inSquadSize / Party::SIZE;
    Chance luck {inEncounter.seed + 1};
    const double strength = strengthOf(inEncounter);
    Side reserves;
    for (int i = 0; i < 2 * inSquadSize + 2; ++i) {
        const Recruit recruit = i == inSquadSize ? Recruit {generalId, strength * share, GENERAL_SIZE}
                                                 : Recruit {pickShadow(luck, inEncounter.difficulty), strength};
        Fighter fighter = makeFighter(recruit, Party::SIZE + i, std::min(3 * inEncounter.difficulty - 2, 99));
        addSoldiers(luck, fighter, Party::SIZE + i, inEncounter.difficulty);
        Enlist(reserves, std::move(fighter));
    }
    reserves.fighters.front().member.is_leader = false;
    return reserves.fighters;
}

int ScoutFormation(Player& ioPlayer, int inPartyNo, const Side& inEnemy)
{
    int eyes = 0, stealth = 0;
    for (const Sword* const sword : MembersOf(ioPlayer, inPartyNo))
        eyes = std::max(eyes, StatsOf(*sword).scout + WornStats(ioPlayer, *sword).scout);
    for (const Fighter& enemy : inEnemy.fighters)
        stealth += enemy.stats.hide;
    stealth /= int(inEnemy.fighters.size());
    return ioPlayer.Luck().Percent(std::clamp(65 + eyes - stealth, 15, 95)) ? inEnemy.formation_id : 0;
}

ControllerSally::RScout ScoutEnemy(Player& ioPlayer, const Encounter& inEncounter, int inPartyNo)
{
    const Side enemy = EnemyParty(ioPlayer, inEncounter);
    ControllerSally::RScout scout {
        .formation_id = inEncounter.formation_id != 0 ? enemy.formation_id : ScoutFormation(ioPlayer, inPartyNo, enemy),
        .enemy = std::vector<int>(),
        .time = inEncounter.time,
        .image_id = inEncounter.image_id};
    for (const Fighter& fighter : enemy.fighters)
        scout.enemy->push_back(fighter.member.sword_id);
    return scout;
}

EnemyRank RankOf(const Encounter& inEncounter)
{
    return inEncounter.is_powerful ? EnemyRank::Powerful : inEncounter.is_boss ? EnemyRank::Boss : EnemyRank::Usual;
}

// Rarer swords come later and from greater enemies; each map has two of every three that could be there.
std::vector<int> DroppableSwords(Seconds inNow, int inDifficulty, EnemyRank inRank)
{
    const int rarest = 1 + inDifficulty / 8 + int(inRank);
    std::vector<int> swords;
    for (const SwordMaster& row : Tables::All<SwordMaster>()) {
        if (IsAvailable(row, inNow) && row.Rarity <= rarest && (row.SwordId / 4 + inDifficulty) % 3 != 0)
            swords.push_back(row.SwordId);
    }
    return swords;
}

}
