#include "Server/Battle/Formations.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Encounters.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Sparring.h"

namespace LocalServer {

// The game sends only a formation: who fights whom was settled by the step on the map, or by the challenge.

namespace {

constexpr uint64_t LESSON_TRIES = 5000;

int readFormation(Call& ioCall)
{
    ioCall.EncryptReply();
    return ioCall.form.Int("formation_id", 1, FORMATION_COUNT);
}

BattleRecord battle(Call& ioCall)
{
    const Encounter encounter = PendingEncounter(ioCall.player);
    const int formationId = readFormation(ioCall);
    return encounter.kind == SortieKind::Event
        ? EventKind::Of(encounter.episode_id).Battle(ioCall.player, encounter, formationId)
        : FightEncounter(ioCall.player, encounter, formationId);
}

BattleRecord practiceBattle(Call& ioCall) { return FightSparring(ioCall.player, readFormation(ioCall)); }

// The tutorial goes on to explain how a sword fights in earnest, and to repair each of them. The leader stays fit to
// go on, so that the player may choose the way home.
bool isGoodLesson(const BattleRecord& inBattle)
{
    const auto& slots = inBattle.result->player->party->slot;
    const auto isWounded = [](const auto& entry) {
        return entry.second.status == BattleData::MINOR_INJURY || entry.second.status == BattleData::MEDIUM_INJURY;
    };
    return inBattle.result->rank == BattleData::Rank::A && std::ranges::all_of(slots, isWounded)
        && std::ranges::count_if(slots, [](const auto& entry) { return entry.second.is_serious; }) == 1;
}

// Quick and fierce enemies who fall at a touch; it is fought again until it goes as a lesson should.
BattleRecord fightLesson(Matchup inMatchup, Chance& ioLuck)
{
    const Stats& leader = inMatchup.player.fighters.front().stats;
    BattleRecord battle;
    for (uint64_t tries = 0; tries < LESSON_TRIES && !(battle.result && isGoodLesson(battle)); ++tries) {
        for (Fighter& enemy : inMatchup.enemy.fighters)
            enemy.stats = {.atk = leader.def * ioLuck.Between(70, 160) / 100, .def = 1, .mobile = 3 * leader.mobile};
        battle = Fight(inMatchup, ioLuck.Next());
    }
    return battle;
}

BattleRecord tutorialBattle(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(!HasReached(player, TutorialStep::Battle), "the first battle is over");
    const Encounter encounter = PendingEncounter(player);
    BattleRecord battle = fightLesson(MatchupWith(player, encounter, readFormation(ioCall)), player.Luck());
    Reach(player, TutorialStep::Battle);
    ConcludeEncounter(player, encounter, StakesOf(player, encounter), battle);
    return battle;
}

const Route ROUTES[] {
    {"/battle/battle", battle},
    {"/battle/practicebattle", practiceBattle},
    {"/tutorial/battle", tutorialBattle},
};

}

}
