/*
 * Fights a practice bout in two calls that share the player's Sparring record. The challenge
 * leaves the party, the opponent and his number there and returns what the scouts report. The
 * fight takes party and opponent out again, runs the battle, books it and keeps its rank under
 * that number.
 */
#include "Server/Rules/Sorties/Sparring.h"

#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

namespace {

constexpr int FIRST_OPPONENT_SERIAL_ID = 800'000'000; // and the party order

}

BattlePracticeScoutApi ChallengeToSparring(Player& ioPlayer, int inPartyNo, int inOpponentNo, Side inOpponent)
{
    RequireReady(ioPlayer, inPartyNo);
    BattlePracticeScoutApi scout {.formation_id = ScoutFormation(ioPlayer, inPartyNo, inOpponent)};
    for (Fighter& fighter : inOpponent.fighters) {
        // Party order 1 becomes 800000001, so the ids differ within the side as long as the party
        // orders do.
        fighter.member.serial_id = FIRST_OPPONENT_SERIAL_ID + fighter.member.party_order;
        scout.enemy.push_back(fighter.member.sword_id);
    }
    Sparring& sparring = ioPlayer.Get<Sparring>();
    sparring.party_no = inPartyNo;
    sparring.opponent_no = inOpponentNo;
    sparring.opponent = std::move(inOpponent);
    return scout;
}

BattleRecord FightSparring(Player& ioPlayer, int inFormationId)
{
    Sparring& sparring = ioPlayer.Get<Sparring>();
    // Reading it also sets it to 0, so a second call without a new challenge is refused.
    const int partyNo = std::exchange(sparring.party_no, 0);
    Require(partyNo != 0, "no opponent waits");
    RequireReady(ioPlayer, partyNo);
    const Matchup matchup {SideOf(ioPlayer, partyNo, inFormationId), std::exchange(sparring.opponent, {}), true};
    BattleRecord battle = Fight(matchup, ioPlayer.Luck().Next());

    // The first fighter alone sets the pay, so the side can't be empty. At level 10 the swords get
    // 60 + 120 = 180 and the player 20 + 10 = 30.
    const int level = matchup.enemy.fighters.front().member.level;
    BookBattle(ioPlayer, {.partyNo = partyNo, .swordExp = 60 + 12 * level, .playerExp = 20 + level, .isForReal = false},
               battle);
    sparring.ranks.Set(sparring.opponent_no, int(battle.result->rank));
    AddTally(ioPlayer, Tally::Sparring);
    if (IsWon(battle))
        AddTally(ioPlayer, Tally::SparringVictories);
    return battle;
}

}
