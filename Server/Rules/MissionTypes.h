/*
 * Ties each mission type number to the tally that measures its progress. A type whose value is
 * empty has no tally and is one of the named constants. A number that isn't a key at all is no
 * known type, so a lookup has to tell a missing key from an empty value.
 */
#pragma once

#include "Server/Rules/Tallies.h"

namespace LocalServer {

// Counted by the mission board itself.
constexpr int SWORDS_IN_PARTY = 1, MAPS_CLEARED = 15, PLAYER_LEVEL = 16, DAILIES_DONE = 21, SWORDS_MET = 48;
// A map keeps just one of two entries with equal keys, without complaint, so a new number must
// differ from all below.
constexpr int PARALLEL_MAPS_CLEARED = 70;

// What missions count, by their Type. The packer accepts no other.
inline const std::map<int, std::optional<Tally>> MISSION_TYPES {
    {SWORDS_IN_PARTY, {}},
    {2, Tally::Sorties},
    {3, Tally::Victories},
    {4, Tally::BossVictories},
    {5, Tally::Sparring},
    {6, Tally::SparringVictories},
    {7, Tally::ExpeditionsSent},
    {8, Tally::Forgings},
    {9, Tally::EquipmentMade},
    {10, Tally::Repairs},
    {11, Tally::Compositions},
    {12, Tally::Dismantlings},
    {13, Tally::EquipmentDiscarded},
    {14, Tally::Duties},
    {MAPS_CLEARED, {}},
    {PLAYER_LEVEL, {}},
    {18, Tally::Logins},
    {DAILIES_DONE, {}},
    {23, Tally::EventFloors},
    {25, Tally::ResourcesUsed},
    {31, Tally::ExpeditionsFinished},
    {32, Tally::Unions},
    {36, Tally::PostsHeld},
    {37, Tally::RaidVictories},
    {SWORDS_MET, {}},
    {66, Tally::ArtifactsMade},
    {PARALLEL_MAPS_CLEARED, {}},
};

}
