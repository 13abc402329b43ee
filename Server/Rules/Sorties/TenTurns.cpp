/*
 * Runs a sortie that is a single defensive battle and turns its outcome into merits. SetOut takes
 * the payment, stores the ground in Defended and meets the enemy. Battle fights, scores the deeds
 * and leaves a settlement there. AfterBattle adds the party's result to it and compares the score
 * with the best marks. Settle takes the settlement out, pays it and adds the fox's remarks. The
 * calls need this order, since they hand their results on through Defended.
 */
#include "Server/Rules/Sorties/TenTurns.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Encounters.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"

namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using SettleUp = SallyEventReturnApi::RDefensiveBattle::RSettleUp;
using Score = SettleUp::RScore;
using Line = Score::RKill;

constexpr int TURNS = 10;
constexpr int BGM = 22;
constexpr int SUPPORT_ITEM = 48, EXPERIENCE_ITEM = 49;
constexpr int EXPERIENCE_RATE = 150;
constexpr int BATTLES = 5, MERITS = 100; // a good defence has so many merits, and brings what so many battles do

// The player's marks, by event and the place of their line in MERIT_LINES. They outlast its runs.
struct DefenceMarks {
    OrderedMap<int, OrderedMap<int, int>> best;

    RECORD(DefenceMarks, best)
};

struct Defended {
    Seconds ends_at = 0;
    OrderedMap<int, int> best; // of a castle that is older than DefenceMarks

    // Of the present sortie.
    ControllerKunren::RSallyKunren ground;
    Maybe<SettleUp> settle_up; // fought for, but not yet paid

    RECORD(Defended, ends_at, best, ground, settle_up)
};

// ---- What a battle was worth.

// Each is counted, or a share in percent.
struct Deeds {
    int kills = 0, damageDealt = 0, damageSpared = 0, generals = 0, criticals = 0, serious = 0, twoSwords = 0,
        support = 0, companions = 0, restTurns = 0;
};

struct MeritLine {
    Maybe<Line> Score::* line;
    int Deeds::* deeds;
    double merits; // for each
};
// The order is part of the saved marks: compareWithBest keeps the total under 0, the first line
// under 1, the second under 2 and so on. A new line belongs at the end, or old marks would be held
// against other deeds.
constexpr MeritLine MERIT_LINES[] {
    {&Score::kill, &Deeds::kills, 2},
    {&Score::damage_dealt, &Deeds::damageDealt, 0.2},
    {&Score::damage_taken, &Deeds::damageSpared, 0.15},
    {&Score::execute, &Deeds::generals, 12},
    {&Score::critical, &Deeds::criticals, 1},
    {&Score::serious, &Deeds::serious, 2},
    {&Score::double_, &Deeds::twoSwords, 2},
    {&Score::support, &Deeds::support, 1},
    {&Score::companion, &Deeds::companions, 6},
    {&Score::rest_turn, &Deeds::restTurns, 4},
};

// Health and soldiers count alike. With 200 and 100 at most, and 150 and 30 left, 120 of 300 are
// lost, which is 40 percent. A side with neither gives 0 instead of a division by zero.
int lostPercent(const auto& inSide)
{
    const int whole = inSide.life_max + inSide.soldier_max;
    return whole > 0 ? 100 * (whole - inSide.life - inSide.soldier) / whole : 0;
}

std::set<int> largeEnemies(const BattleBattleApi& inBattle)
{
    std::set<int> serialIds;
    const auto note = [&](const auto& party) {
        for (const auto& [order, member] : party) {
            if (member.size > 1)
                serialIds.insert(member.serial_id);
        }
    };
    note(inBattle.enemy->party);
    // The reserves have to be looked through as well, because Battle takes a general out of the
    // vanguard.
    for (const auto& turn : inBattle.battle) {
        if (turn.replenishments)
            note(turn.replenishments->party);
    }
    return serialIds;
}

Deeds deedsIn(const BattleBattleApi& inBattle)
{
    const BattleBattleApi::RResult& result = *inBattle.result;
    const int members = int(inBattle.player->party.Count());
    // The spared share shrinks again with the members who retired: a party of six that lost 20
    // percent and one member gets 80 * 5 / 6 = 66.
    Deeds deeds {.kills = result.enemy->retire,
                 .damageDealt = lostPercent(*result.enemy),
                 .damageSpared = (100 - lostPercent(*result.player)) * (members - result.player->retire) / members};
    const std::set<int> large = largeEnemies(inBattle);
    std::set<int> ownIds;
    for (const auto& [order, member] : inBattle.player->party)
        ownIds.insert(member.serial_id);
    for (const auto& turn : inBattle.battle) {
        for (const Attack& attack : turn.attacks) {
            deeds.twoSwords += attack.double_ != 0;
            deeds.support += attack.support.has_value();
            deeds.companions += attack.is_companion;
            for (const Outcome& outcome : attack.def) {
                // The attacker must be one of the player's party, so that critical hits of the
                // enemy bring no merits.
                deeds.criticals += outcome.critical && ownIds.contains(attack.atk);
                deeds.serious += !outcome.serious.empty();
                deeds.generals += large.contains(outcome.serial_id) && outcome.status >= BattleData::DEFEATED;
            }
        }
    }
    // A win after 7 turns leaves 3 of them unused, which MERIT_LINES makes 12 merits. Without a
    // win there are none.
    if (IsWon(inBattle))
        deeds.restTurns = TURNS - int(inBattle.battle.size());
    return deeds;
}

// In points of experience; a party that was beaten gets half.
Score scoreOf(const BattleBattleApi& inBattle, int inExpOfBattle)
{
    const Deeds deeds = deedsIn(inBattle);
    // The value of one merit. A battle worth 200 makes it 200 * 5 / 100 = 10 for a win and 5
    // otherwise, so 12 kills at 2 merits bring 240 or 120.
    const double worth = double(inExpOfBattle * BATTLES) / (IsWon(inBattle) ? MERITS : 2 * MERITS);
    Score score;
    Line& total = score.total.emplace();
    for (const MeritLine& one : MERIT_LINES) {
        Line& line = (score.*one.line).emplace();
        // Cut to a whole number before it is added, so that the total is the exact sum of its
        // lines.
        line.exp = int(deeds.*one.deeds * one.merits * worth);
        total.exp += line.exp;
    }
    return score;
}

void compareWithBest(OrderedMap<int, int>& ioBest, Score& ioScore)
{
    const auto compare = [&](int place, Line& line) {
        int& best = ioBest[place];
        // Must come before the exchange, which overwrites the mark. With a mark of 80 and a new
        // score of 100 this is true, high_score becomes 80 and 100 is kept. An equal score is no
        // high score.
        line.is_high_score = line.exp > best;
        line.high_score = std::exchange(best, std::max(best, line.exp)); // the game shows it beside the new one
    };
    compare(0, *ioScore.total);
    for (int place = 1; const MeritLine& one : MERIT_LINES)
        compare(place++, *(ioScore.*one.line));
}

// ---- The fox, who explains nothing twice.

void explain(Player& ioPlayer, int inEventId, BattleRecord& ioBattle)
{
    const std::set<int> large = largeEnemies(ioBattle);
    for (auto& turn : ioBattle.battle) {
        const auto isLarge = [&](const auto& entry) { return large.contains(entry.second.serial_id); };
        if (turn.replenishments && std::ranges::any_of(turn.replenishments->party, isLarge))
            FoxSaysOnce(ioPlayer, inEventId, Fox::DefensiveBattleLargeEnemyAppearance, "defence_general", turn.info);
        if (std::ranges::any_of(turn.attacks, &Attack::is_companion))
            FoxSaysOnce(ioPlayer, inEventId, Fox::DefensiveBattleCompanion, "defence_companions", turn.info);
        if (std::ranges::any_of(turn.attacks, [](const Attack& attack) { return attack.support.has_value(); }))
            FoxSaysOnce(ioPlayer, inEventId, Fox::DefensiveBattleSupport, "defence_support", turn.info);
    }
}

// The value is the index into TEXTS and, one higher, the guide_flg that is recorded: 1 for
// MERITS_EXPLAINED, 4 for LOST. Another order would mix up what players have already been told.
enum Remark { MERITS_EXPLAINED, HELD, HURT, LOST };
RInfoForGuide recordOf(Remark inRemark)
{
    return {.situation = int(Fox::DefensiveBattleResult), .guide_flg = inRemark + 1};
}

// On the merits and on how the battle went, while the merits are seen: the way back is dark.
void comment(Player& ioPlayer, int inEventId, BattleData::Rank inRank, std::vector<RInfoForSituation>& outInfo)
{
    constexpr std::array TEXTS {"defence_result", "defence_held", "defence_hurt", "defence_lost"};
    const Remark outcome = inRank == BattleData::Rank::Lose ? LOST
        : IsAnyBadlyHurt(ioPlayer, TenTurns::PARTY)         ? HURT
                                                            : HELD;

    RInfoForSituation words {.situation = int(Fox::DefensiveBattleResult)};
    // What was said before is left out: the first battle of an event brings two texts, a later one
    // with a new outcome one, and a repeated outcome none.
    for (const Remark text : {MERITS_EXPLAINED, outcome}) {
        const RInfoForGuide said = recordOf(text);
        if (HasSeenEventInfo(ioPlayer, inEventId, said))
            continue;
        RecordEventInfo(ioPlayer, inEventId, said.situation, said.guide_flg);
        words.file_name.emplace_back(TEXTS.at(size_t(text)));
    }
    if (!words.file_name.empty())
        outInfo.push_back(std::move(words));
}

// So that the first defeat costs minutes in the repair room, not the evening. The fox tells of it.
void dressWounds(Player& ioPlayer, BattleBattleApi& ioBattle)
{
    constexpr int HEALTH = 90; // percent
    for (auto& [order, slot] : ioBattle.result->player->party->slot) {
        Sword& sword = GetSword(ioPlayer, slot.serial_id);
        // Health is only raised: with 50 at most, a sword at 12 gets 45 and one at 48 keeps 48.
        // The sword and its slot in the reply get the same value, from which the injury is then
        // worked out anew.
        slot.hp = sword.hp = std::max(sword.hp, slot.hp_max * HEALTH / 100);
        slot.status = InjuryAt(slot.hp, slot.hp_max);
    }
}

std::vector<DefensiveBattle::Helper> helpersOf(Player& ioPlayer)
{
    std::vector<DefensiveBattle::Helper> helpers;
    for (int partyNo = TenTurns::PARTY + 1; partyNo <= Army::PARTIES; ++partyNo) {
        if (WhyNoHelp(ioPlayer, partyNo) != NoHelp::Other)
            continue;
        for (const Fighter& fighter : SideOf(ioPlayer, partyNo, 1).fighters)
            helpers.push_back({partyNo, fighter});
    }
    return helpers;
}

// Nothing for a sortie that is given up before its battle.
Maybe<SettleUp> payMerits(Player& ioPlayer)
{
    // Taken out and emptied in one step, so that a second request pays nothing. The result that is
    // paid below was put in by AfterBattle, which must have run before.
    Maybe<SettleUp> settled = std::exchange(ioPlayer.Get<Defended>().settle_up, {});
    if (settled)
        PayBattle(ioPlayer, *settled->player);
    return settled;
}

}

ControllerKunren::RSallyKunren TenTurns::SetOut(Player& ioPlayer, const std::vector<int>& inItems, Sortie& ioSortie,
                                                OrderedMap<int, int>& outItems, int inLeaderId) const
{
    // An item that is no help takes the place of a pass, if there is none left.
    const bool hasPass = PassRecord(ioPlayer).rest > 0;
    if (hasPass)
        PayPass(ioPlayer);
    // With a pass paid, the choice of items may even be empty. Without one, the support item alone
    // is refused.
    Require(hasPass || std::ranges::any_of(inItems, [](int item) { return item != SUPPORT_ITEM; }), "no pass is left");
    const EventMaster& event = Tables::Get<EventMaster>({{&EventMaster::EventId, ioSortie.episode_id}});
    const bool isCalling = Contains(inItems, SUPPORT_ITEM) && CanAnyHelp(ioPlayer); // the game may still have it ticked
    for (const int itemId : inItems) {
        Require(Contains(ReadRewards(event.Item), itemId, &RItemAmount::item_id), "that item is of no use here");
        // A chosen support item is paid for only if some party can help. Otherwise the player
        // keeps it, though its count still goes into the reply.
        if (itemId != SUPPORT_ITEM || isCalling)
            PayItem(ioPlayer, itemId);
        outItems.Set(itemId, CountItem(ioPlayer, itemId));
    }

    Defended& defended = ProgressOfThisRun<Defended>(ioPlayer);
    // A settlement that was never fetched must not be paid out for the new sortie.
    defended.settle_up.reset();
    // Replaces the whole block, so that no item of an earlier sortie stays in it. Battle reads
    // support_item from here to decide whether helpers come.
    defended.ground = {.bgm_id = BGM, .image_id = ioSortie.image_id};
    if (isCalling)
        defended.ground.support_item.emplace().support_item = SUPPORT_ITEM;
    if (Contains(inItems, EXPERIENCE_ITEM)) {
        defended.ground.exp_up_item.emplace() = {EXPERIENCE_ITEM, EXPERIENCE_RATE};
        ioSortie.exp_rate = EXPERIENCE_RATE;
    }
    MeetEnemy(ioPlayer, ioSortie, false, inLeaderId);
    return defended.ground;
}

void TenTurns::Forward(Player&, const Form&, SallyEventForwardApi&) const
{
    Require(false, "the party holds its ground");
}

// The player chooses no formation.
BattleRecord TenTurns::Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const
{
    // A copy, because the reserves and the stakes below still need the encounter with its leader.
    Encounter vanguard = inEncounter;
    if (IsGeneral(vanguard.leader_id)) // he comes with the reserves
        vanguard.leader_id = 0;
    Matchup matchup = MatchupWith(ioPlayer, vanguard, inFormationId);
    matchup.defence =
        DefensiveBattle {.turns = TURNS, .reserves = Reserves(inEncounter, int(matchup.enemy.fighters.size()))};
    if (ioPlayer.Get<Defended>().ground.support_item)
        matchup.defence->helpers = helpersOf(ioPlayer);
    BattleRecord battle = Fight(matchup, ioPlayer.Luck().Next());
    explain(ioPlayer, inEncounter.episode_id, battle);

    Stakes stakes = StakesOf(ioPlayer, inEncounter);
    SettleUp& settleUp = ioPlayer.Get<Defended>().settle_up.emplace();
    settleUp.rank = battle.result->rank;
    // The score is worked out from the battle's own experience, so it must come before the next
    // line, which replaces that with the total of the merits.
    settleUp.score = scoreOf(battle, stakes.swordExp);
    stakes.swordExp = settleUp.score->total->exp;
    stakes.ranksExp = false;
    // The swords' experience already contains this factor through scoreOf; the player's own does
    // not, and gets it only for a win.
    if (IsWon(battle))
        stakes.playerExp *= BATTLES;
    stakes.paysLater = true;
    battle.result->mvp = 0; // it shows nobody
    ConcludeEncounter(ioPlayer, inEncounter, stakes, battle);
    return battle;
}

void TenTurns::AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const
{
    // The loss counts as unseen until Settle has the remark on it recorded, and from then on this
    // help ends. It comes before the result is stored, so that the settlement shows the raised
    // health too.
    if (!IsWon(ioReply) && !HasSeenEventInfo(ioPlayer, inSortie.episode_id, recordOf(LOST)))
        dressWounds(ioPlayer, ioReply);
    Defended& defended = ioPlayer.Get<Defended>();
    defended.settle_up->player = ioReply.result->player;
    defended.settle_up->gauge = ioReply.result->player->gauge;
    OrderedMap<int, int>& best = ioPlayer.Get<DefenceMarks>().best[inSortie.episode_id];
    // Marks from Defended move over when the event has none here yet, and are emptied there so
    // that they move only once. This must come before the comparison, which fills the map.
    if (best.IsEmpty())
        best = std::exchange(defended.best, {});
    compareWithBest(best, *defended.settle_up->score);
}

void TenTurns::Resume(Player& ioPlayer, const Sortie&, SallyEventResumeApi& ioReply) const
{
    blockOf(ioReply) = ioPlayer.Get<Defended>().ground;
}

void TenTurns::Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const
{
    // The block is there even if nothing is to be paid, and then has neither a settlement nor
    // remarks.
    Block& block = blockOf(outReply).emplace();
    block.settle_up = payMerits(ioPlayer);
    if (!block.settle_up)
        return;
    comment(ioPlayer, inSortie.episode_id, block.settle_up->rank, block.info);
}

NoHelp WhyNoHelp(Player& ioPlayer, int inPartyNo)
{
    // The first reason found is the answer. Only a waiting party has its members looked at, and
    // there a sword in repair comes before one on leave, and both before a bad injury.
    switch (PartyStatus(ioPlayer, inPartyNo)) {
    case PartyStatusType::Unreleased:
        return NoHelp::PartyNotOpen;
    case PartyStatusType::InConquest:
        return NoHelp::Expedition;
    case PartyStatusType::InQuest:
        return NoHelp::NotSally;
    case PartyStatusType::Waiting:
        break;
    }
    const std::vector<Sword*> members = MembersOf(ioPlayer, inPartyNo);
    const auto isAny = [&](SwordStatus status) {
        return std::ranges::any_of(members, [&](const Sword* sword) { return StatusOf(ioPlayer, *sword) == status; });
    };
    if (members.empty())
        return NoHelp::PartyEmpty;
    if (isAny(SwordStatus::Repair))
        return NoHelp::Repair;
    if (isAny(SwordStatus::Leave))
        return NoHelp::Leave;
    return IsAnyBadlyHurt(ioPlayer, inPartyNo) ? NoHelp::SeriusInjury : NoHelp::Other;
}

bool CanAnyHelp(Player& ioPlayer) { return !helpersOf(ioPlayer).empty(); }

}
