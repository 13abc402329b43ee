#pragma once

// What a player has done how often. Whoever does a thing counts it; missions and the record book read it.
namespace LocalServer {

class Player;

// Saved by number: new ones go to the end.
enum class Tally {
    Logins, // days on which the player was there
    Sorties,
    Battles,
    Victories,
    BossVictories,
    Sparring,
    SparringVictories,
    ExpeditionsSent,
    ExpeditionsFinished,
    Forgings,
    Dismantlings,
    EquipmentMade,
    EquipmentDiscarded,
    Repairs,
    Compositions,
    Unions,
    Duties,
    ArtifactsMade,
    ResourcesUsed, // counted by Pay
    EventFloors,
    RaidVictories,
    PostsHeld, // in the mock siege
};

enum class Period { Ever, Today, ThisMonth };

void AddTally(Player& ioPlayer, Tally inTally, int inCount = 1);
void CountDay(Player& ioPlayer); // whoever asks for anything is there today, though he may have logged in long ago
void AddEarlierTally(Player& ioPlayer, Tally inTally, int inCount); // of no present period: for prepared players
int TallyOf(const Player& inPlayer, Tally inTally, Period inPeriod = Period::Ever);

}
