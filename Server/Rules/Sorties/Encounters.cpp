/*
 * Takes one battle of a sortie from the encounter to its consequences. The encounter and the
 * player's Sortie become two sides on a ground, the fight is played out, and a victory may bring a
 * sword. Only then is the outcome booked and the sortie moved on, and the record gets the texts
 * and drops that follow. Whether anyone has broken is kept in the Sortie, across battles.
 */
#include "Server/Rules/Sorties/Encounters.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

namespace {

constexpr double DROP_PERCENTS[] {22, 70, 100}; // by EnemyRank

// WhyHome works it out again after a defeat, so that its advice goes by the same rules as the
// battle.
Ground groundOf(const Encounter& inEncounter)
{
    // As BoardPlan numbers them.
    constexpr int NIGHT = 4, RAIN = 2, NO_HORSES = 2, SLOW_HORSES = 3;
    // Static, so that the lambda can use it without a capture.
    static constexpr int ROOFED[] {3, 7, 10, 11};
    const bool isRoofed = std::ranges::any_of(inEncounter.location, [](int place) { return Contains(ROOFED, place); });
    return {.favoursSmallBlades = isRoofed || inEncounter.time == NIGHT,
            .isWet = inEncounter.weather == RAIN,
            .horsePercent = inEncounter.horse == NO_HORSES ? 0
                : inEncounter.horse == SLOW_HORSES         ? 50
                                                           : 100};
}

// As the screens before a sortie promise it.
bool canSwordsBreak(const Encounter& inEncounter)
{
    // Only an event's episode is looked up in EventMaster; for other kinds the answer is yes at
    // once.
    return inEncounter.kind != SortieKind::Event
        || Tables::Get<EventMaster>({{&EventMaster::EventId, inEncounter.episode_id}}).DeathFlag != 0;
}

}

BattleRecord FightEncounter(Player& ioPlayer, const Encounter& inEncounter, int inFormationId)
{
    Require(!ioPlayer.Get<Sortie>().board.empty(), "this sortie has battles of its own");
    BattleRecord battle = Fight(MatchupWith(ioPlayer, inEncounter, inFormationId), ioPlayer.Luck().Next());
    if (IsWon(battle))
        DropSword(ioPlayer, inEncounter, *battle.result);
    ConcludeEncounter(ioPlayer, inEncounter, StakesOf(ioPlayer, inEncounter), battle);
    return battle;
}

Matchup MatchupWith(Player& ioPlayer, const Encounter& inEncounter, int inFormationId)
{
    const Sortie& sortie = ioPlayer.Get<Sortie>();
    Side party = SideOf(ioPlayer, sortie.party_no, inFormationId, sortie.beaten);
    // Whoever SideOf has already spared stays spared, even where swords can break.
    for (Fighter& fighter : party.fighters)
        fighter.is_spared |= !canSwordsBreak(inEncounter);
    return {.player = std::move(party),
            .enemy = EnemyParty(ioPlayer, inEncounter),
            .isBoss = inEncounter.is_boss,
            .ground = groundOf(inEncounter)};
}

// Bosses and powerful enemies count threefold. At difficulty 1 a usual band gives 20 + 18 = 38 to
// swords and 10 + 6 = 16 to the player, a boss 114 and 48.
Stakes StakesOf(const Player& inPlayer, const Encounter& inEncounter)
{
    const int times = RankOf(inEncounter) == EnemyRank::Usual ? 1 : 3;
    const Sortie& sortie = inPlayer.Get<Sortie>();
    return {.partyNo = sortie.party_no,
            .swordExp = times * (20 + int(18 * std::pow(inEncounter.difficulty, 1.2))),
            .playerExp = times * (10 + 6 * inEncounter.difficulty),
            .expRate = sortie.exp_rate};
}

void DropSword(Player& ioPlayer, const Encounter& inEncounter, BattleBattleApi::RResult& outResult)
{
    const std::vector<int> swords = DroppableSwords(ioPlayer.Now(), inEncounter.difficulty, RankOf(inEncounter));
    // The rank is the index, so DROP_PERCENTS has to follow the order of EnemyRank. With no
    // candidates the roll is skipped and uses up no luck.
    if (swords.empty() || !ioPlayer.Luck().Percent(DROP_PERCENTS[size_t(RankOf(inEncounter))]))
        return;
    std::vector<int> weights;
    for (const int swordId : swords)
        weights.push_back(FrequencyOf(SwordRow(swordId)));
    const int swordId = swords[ioPlayer.Luck().Weighted(weights)];
    // Without room the find is lost: no other sword is drawn, and the result stays as it was.
    if (RoomFor(ioPlayer, ItemType::SWORD, swordId) < 1)
        return;
    outResult.get_sword_id = swordId;
    GrantSword(ioPlayer, swordId).Describe(outResult);
}

// The first reason that holds decides, so the order of the tests matters: a loss outranks even a
// victory, and after a defeat formation comes before tiredness, and tiredness before ground.
const char* WhyHome(const Sortie& inSortie, const BattleBattleApi& inBattle)
{
    if (inSortie.has_lost_anyone)
        return "swr_broken";
    if (IsWon(inBattle))
        return "swr_leader_hurt";
    // Doubling the count avoids rounding: of five members, two give 4 and are too few, three give
    // 6 and are enough.
    const auto isHalfOfParty = [&](auto isSo) {
        const auto& party = inBattle.player->party;
        return 2 * std::ranges::count_if(party, [&](const auto& entry) { return isSo(entry.second); })
            >= int(party.Count());
    };
    const bool wasScouted = inSortie.scout && inSortie.scout->formation_id != 0; // then the screen has warned of it
    if (!wasScouted && Beats(inBattle.enemy->formation_id, inBattle.player->formation_id))
        return "swr_defeat_formation";
    if (isHalfOfParty([](const Member& one) { return one.init_fatigue <= SwordData::FATIGUE_ORANGE; }))
        return "swr_defeat_tired";
    const Ground ground = groundOf(*inSortie.encounter);
    if (isHalfOfParty([&](const Member& one) { return IsHindered(SwordTypeEnum(one.type), ground); }))
        return "swr_defeat_narrow";
    return "swr_defeat";
}

void ConcludeEncounter(Player& ioPlayer, const Encounter& inEncounter, const Stakes& inStakes, BattleRecord& ioBattle)
{
    BookBattle(ioPlayer, inStakes, ioBattle);
    AddTally(ioPlayer, Tally::Battles);
    if (IsWon(ioBattle))
        AddTally(ioPlayer, Tally::Victories);
    if (IsWon(ioBattle) && inEncounter.is_boss)
        AddTally(ioPlayer, Tally::BossVictories);

    const auto isBroken = [](const auto& entry) { return entry.second.status == BattleData::DEATH; };
    // Once set it stays set, so a loss in an earlier battle still counts after a later victory.
    ioPlayer.Get<Sortie>().has_lost_anyone |= std::ranges::any_of(ioBattle.result->player->party->slot, isBroken);
    // A copy, made after the loss is noted and before EndEncounter gets the player: the text and
    // the event's rules below go by the sortie as the battle left it.
    const Sortie sortie = ioPlayer.Get<Sortie>();
    const char* const whyHome = WhyHome(sortie, ioBattle);
    EncounterEnd end = EndEncounter(ioPlayer, IsWon(ioBattle), MustGoHome(ioPlayer, ioBattle), whyHome);
    if (sortie.has_lost_anyone) {
        // Whatever texts came back, each gives way to the one for a broken sword, which WhyHome
        // has returned in this case.
        for (RInfoForSituation& words : end.info)
            words.file_name = {whyHome};
    }
    ioBattle.image_id = inEncounter.image_id;
    ioBattle.weather_effect = inEncounter.weather;
    ioBattle.finish = end.finish;
    ioBattle.info = std::move(end.info);
    for (const RItemAmount& drop : end.drops)
        ioBattle.result->drop_reward->push_back({drop.item_type, drop.item_id, drop.item_num});
    // Last, so that the event's rules find finish, texts and drops already in the record.
    if (sortie.kind == SortieKind::Event)
        EventKind::Conclude(ioPlayer, sortie, ioBattle);
}

}
