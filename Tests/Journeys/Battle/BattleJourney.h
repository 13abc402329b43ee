#pragma once

#include "Server/Battle/Fight.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

class BattleBase;

// Battles on a stage of their own, without a map. They run at the player's speed and end with the result.
//     openStage();
//     const auto battle = findBattle(matchup(1, {.difficulty = 20}), LocalServer::IsWon);
//     play(battle);                       or any JsonValue: ToJson(battle), changed by hand
//     waitForView("EnsenCutInCanvas");
//     film("Volley", 12, 0.2);
//     playToEnd();
//     expectShownAsInResult(battle);
class BattleJourney : public PlayerJourney {
protected:
    using Condition = std::function<bool(const LocalServer::BattleRecord&)>;

    // The first of the veteran's parties has the ultimate forms of the types 1 to 6; the second that of 7, and type 10.
    void openStage(QuickStart::Options inOptions = {}, const std::string& inPlayer = "veteran");
    static BattleBase& driver();

    // ---- Battles that the server's rules fight; nothing is booked. Change a matchup as you like.
    LocalServer::Matchup matchup(int inPartyNo, const LocalServer::Encounter& inEncounter);
    static LocalServer::BattleRecord findBattle(const LocalServer::Matchup& inMatchup,
                                                const Condition& inCondition); // by its seed

    // Returns when the replay has begun.
    void play(const LocalServer::BattleRecord& inBattle);
    void play(JsonValue inRecord);
    void waitForView(std::string_view inName, double inSeconds = 240); // until one of that name is active
    void playToEnd(); // until the last stroke has done its work, while the line-up is still there
    void expectShownAsInResult(const BattleBattleApi& inBattle); // everybody's health and soldiers
};

}
