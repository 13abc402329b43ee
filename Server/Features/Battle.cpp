/*
 * Resolves sortie, sparring and tutorial battles, with the formation number as the one thing read
 * from the request. A sortie battle turns the pending encounter into a Matchup, fights it with a
 * drawn number, may add a dropped sword and then books the outcome. Booking comes before the
 * encounter is ended, and what the map makes of it is written into the same BattleRecord that
 * becomes the reply. The tutorial shares the matchup and the booking but repeats its fight until
 * it suits, while sparring goes to FightSparring without an encounter.
 */
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Sorties/Sparring.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

// The game sends only a formation: who fights whom was settled by the step on the map, or by the challenge.

namespace {

constexpr double DROP_PERCENTS[] {22, 70, 100}; // by EnemyRank
constexpr uint64_t LESSON_TRIES = 5000;

int readFormation(Call& ioCall)
{
    ioCall.EncryptReply();
    return ioCall.form.Int("formation_id", 1, FORMATION_COUNT);
}

Ground groundOf(const Encounter& inEncounter)
{
    // As BoardPlan numbers them.
    constexpr int NIGHT = 4, RAIN = 2, NO_HORSES = 2, SLOW_HORSES = 3;
    static constexpr int ROOFED[] {3, 7, 10, 11};
    // One roofed place among the encounter's locations is enough to hinder long blades, by day as
    // well.
    const bool isRoofed = std::ranges::any_of(inEncounter.location, [](int place) { return Contains(ROOFED, place); });
    return {.hindersLongBlades = isRoofed || inEncounter.time == NIGHT,
            .isWet = inEncounter.weather == RAIN,
            .horsePercent = inEncounter.horse == NO_HORSES ? 0
                : inEncounter.horse == SLOW_HORSES         ? 50
                                                           : 100};
}

// As the screens before a sortie promise it.
bool canSwordsBreak(const Encounter& inEncounter)
{
    return inEncounter.kind != SortieKind::Event
        || Tables::Get<EventMaster>({{&EventMaster::EventId, inEncounter.episode_id}}).DeathFlag != 0;
}

Matchup matchupOf(Player& ioPlayer, const Encounter& inEncounter, int inFormationId)
{
    const Sortie& sortie = ioPlayer.Get<Sortie>();
    Side party = SideOf(ioPlayer, sortie.party_no, inFormationId, sortie.beaten);
    // The flag is only ever added here, so a fighter whom SideOf already spared stays spared even
    // where swords can break.
    for (Fighter& fighter : party.fighters)
        fighter.is_spared |= !canSwordsBreak(inEncounter);
    return {.player = std::move(party),
            .enemy = EnemyParty(ioPlayer, inEncounter),
            .isBoss = inEncounter.is_boss,
            .ground = groundOf(inEncounter)};
}

Stakes stakesOf(Player& ioPlayer, const Encounter& inEncounter)
{
    // Enemies above the usual rank pay threefold. At difficulty 1 a sword's share is 20 + 18 = 38
    // and the player's 10 + 6 = 16; against a higher rank they are 114 and 48. The fraction of the
    // power term is cut off before the tripling.
    const int times = RankOf(inEncounter) == EnemyRank::Usual ? 1 : 3;
    return {.partyNo = ioPlayer.Get<Sortie>().party_no,
            .swordExp = times * (20 + int(18 * std::pow(inEncounter.difficulty, 1.2))),
            .playerExp = times * (10 + 6 * inEncounter.difficulty),
            .expRate = inEncounter.exp_rate};
}

void dropSword(Player& ioPlayer, const Encounter& inEncounter, BattleBattleApi::RResult& outResult)
{
    const std::vector<int> swords = DroppableSwords(inEncounter.difficulty, RankOf(inEncounter));
    // The list is tested first, so an encounter without droppable swords uses up no luck.
    if (swords.empty() || !ioPlayer.Luck().Percent(DROP_PERCENTS[size_t(RankOf(inEncounter))]))
        return;
    std::vector<int> weights;
    for (const int swordId : swords)
        weights.push_back(FrequencyOf(SwordRow(swordId)));
    // Weighted picks a position, so the weights must stay in the order of the swords. If the
    // castle has no room for the one drawn, nothing drops; no other is drawn in its place.
    const int swordId = swords[ioPlayer.Luck().Weighted(weights)];
    if (RoomFor(ioPlayer, ItemType::SWORD, swordId) < 1)
        return;
    outResult.get_sword_id = swordId;
    GrantSword(ioPlayer, swordId).Describe(outResult);
}

// Books the battle with the castle and with the map.
void conclude(Player& ioPlayer, const Encounter& inEncounter, BattleRecord& ioBattle)
{
    BookBattle(ioPlayer, stakesOf(ioPlayer, inEncounter), ioBattle);
    AddTally(ioPlayer, Tally::Battles);
    if (IsWon(ioBattle))
        AddTally(ioPlayer, Tally::Victories);
    if (IsWon(ioBattle) && inEncounter.is_boss)
        AddTally(ioPlayer, Tally::BossVictories);

    // A copy, taken before EndEncounter can change the player's sortie, so that the event still
    // learns which sortie the battle belonged to.
    const Sortie sortie = ioPlayer.Get<Sortie>();
    EncounterEnd end = EndEncounter(ioPlayer, IsWon(ioBattle), MustGoHome(ioPlayer, ioBattle));
    ioBattle.image_id = inEncounter.image_id;
    ioBattle.weather_effect = inEncounter.weather;
    ioBattle.finish = end.finish;
    ioBattle.info = std::move(end.info);
    for (const RItemAmount& drop : end.drops)
        ioBattle.result->drop_reward.push_back({drop.item_type, drop.item_id, drop.item_num});
    if (sortie.kind == SortieKind::Event)
        EventKind::Conclude(ioPlayer, sortie, ioBattle);
}

BattleRecord battle(Call& ioCall)
{
    Player& player = ioCall.player;
    const Encounter encounter = PendingEncounter(player);
    // The victory decides about the drop before conclude ends the encounter; a defeat skips the
    // drop but is booked all the same.
    BattleRecord battle = Fight(matchupOf(player, encounter, readFormation(ioCall)), player.Luck().Next());
    if (IsWon(battle))
        dropSword(player, encounter, *battle.result);
    conclude(player, encounter, battle);
    return battle;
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
    // Rank A, a minor or medium injury on every sword, and at least one that was serious in the
    // fight.
    return inBattle.result->rank == BattleData::Rank::A && std::ranges::all_of(slots, isWounded)
        && std::ranges::any_of(slots, [](const auto& entry) { return entry.second.is_serious; });
}

// Quick and fierce enemies who fall at a touch; it is fought again until it goes as a lesson should.
BattleRecord fightLesson(Matchup inMatchup, Chance& ioLuck)
{
    const Stats& leader = inMatchup.player.fighters.front().stats;
    BattleRecord battle;
    // The first round always runs, as there is no result yet to judge. After LESSON_TRIES fights
    // the last one is taken as it is, so a caller can't count on a good lesson.
    for (uint64_t tries = 0; tries < LESSON_TRIES && !(battle.result && isGoodLesson(battle)); ++tries) {
        // Each enemy gets a new attack in each try: against a leader with a defence of 40, a roll
        // of 70 gives 28 and one of 160 gives 64. The matchup is the function's own copy, so these
        // numbers don't leak out.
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
    BattleRecord battle = fightLesson(matchupOf(player, encounter, readFormation(ioCall)), player.Luck());
    // Once this step is reached, the check above refuses a second first battle.
    Reach(player, TutorialStep::Battle);
    conclude(player, encounter, battle);
    return battle;
}

const Route ROUTES[] {
    {"/battle/battle", battle},
    {"/battle/practicebattle", practiceBattle},
    {"/tutorial/battle", tutorialBattle},
};

}

}
