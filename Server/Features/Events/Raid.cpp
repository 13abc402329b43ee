#include "Engine/Core/Numbers.h"
#include "Engine/Data/DateTime.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"
#include "Scripts/Records/TextInfoData.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/EventOpening.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/TenTurns.h"
#include "Server/Rules/Tallies.h"

// The raid, which all castles hold together: three lines of defence, whose enemies change every half hour.
namespace LocalServer {

namespace {

using Guide = TextInfoData::FoxGuideSituation;

constexpr Seconds STAGE = 30 * MINUTE; // how long a state of the front lasts
constexpr int LINES = 3;
constexpr int OPENING_SCENE_ID = 11601;
constexpr int MORNING_GROUND = 31; // of the castle; the other times of day follow
constexpr int LINES_AT_ONCE = 4, LINES_A_POLL = 2, LINES_A_VISIT = 10;

// The activity tells what other castles do. Each deed comes with each castle before a line is heard again, since their
// numbers have no common divisor.
constexpr const char* CASTLES[] {
    "SERVER-RAID-MISTDOWN", "SERVER-RAID-BLOSSOMS", "SERVER-RAID-MOONSLOPE", "SERVER-RAID-SEAWIND",
    "SERVER-RAID-DEWFALL",  "SERVER-RAID-SNOWVIEW", "SERVER-RAID-MAPLEDALE", "SERVER-RAID-STARLIGHT",
    "SERVER-RAID-BAMBOO",   "SERVER-RAID-DAWN",
};
constexpr const char* DEEDS[] {
    "SERVER-RAID-OUTER_LINE", "SERVER-RAID-REINFORCEMENTS", "SERVER-RAID-HELD_TWICE", "SERVER-RAID-ARCHERS",
    "SERVER-RAID-RICE_BALLS", "SERVER-RAID-CAPTAIN",        "SERVER-RAID-BEACON",     "SERVER-RAID-RIDERS",
    "SERVER-RAID-WOUNDED",    "SERVER-RAID-TEN_TURNS",      "SERVER-RAID-INNER_GATE", "SERVER-RAID-BANNER",
    "SERVER-RAID-REST",
};
// The reports tell of the front.
constexpr const char* REPORTS[] {
    "SERVER-RAID-ENEMY_REGROUPS",
    "SERVER-RAID-ENEMY_LEADER",
    "SERVER-RAID-ENEMY_REMNANTS",
};

struct RaidLog {
    int told = 0;         // lines since the top was opened
    int told_earlier = 0; // at all visits before

    RECORD(RaidLog, told, told_earlier)
};

// One more when the raid is over, so that an open top begins anew.
int stageOf(const Player& inPlayer) { return CurrentRaid(inPlayer).event_id ? int(inPlayer.Now() / STAGE) : 0; }
std::string progressCode(const Player& inPlayer) { return Format("stage-{}", stageOf(inPlayer)); }

DefenseLineStatus statusOf(const Player& inPlayer, int inLine)
{
    return DefenseLineStatus(1 + (stageOf(inPlayer) + inLine) % LINES);
}

// The mark promises what stands there: a lost line has the strongest squads, and a won one only what is left of them.
EnemyType enemyOf(DefenseLineStatus inStatus)
{
    switch (inStatus) {
    case DefenseLineStatus::Disadvantage:
        return EnemyType::Boss;
    case DefenseLineStatus::Advantage:
        return EnemyType::Remnants;
    default:
        return EnemyType::Minions;
    }
}

// How far the enemy is beaten back there. It grows, within the third that belongs to the line's status.
int percentOf(const Player& inPlayer, int inLine)
{
    constexpr int THIRD = 33, MARGIN = 3;
    const int lowest = THIRD * (int(statusOf(inPlayer, inLine)) - 1) + MARGIN;
    return lowest + int(inPlayer.Now() % STAGE * (THIRD - 2 * MARGIN) / STAGE);
}

OrderedMap<int, ControllerRaid::RField> linesOf(const Player& inPlayer)
{
    OrderedMap<int, ControllerRaid::RField> lines;
    for (int line = 1; line <= LINES; ++line)
        lines.Set(line,
                  {.field_id = line,
                   .percent = percentOf(inPlayer, line),
                   .progress = statusOf(inPlayer, line),
                   .enemy_type = enemyOf(statusOf(inPlayer, line)),
                   .layer_list = {3, 2, 1}}); // the last is on top, where a beginner taps: the weakest
    return lines;
}

// As the log beside the front shows the time: outside Japan by the device's own clock, which here is the server's too.
TimeOfDay timeOf(const Player& inPlayer)
{
    DateTime now = ReadDateTime(TimeText(inPlayer.Now()));
    if (inPlayer.GetLanguage() != Language::Japanese)
        now = ToDeviceTime(now, std::chrono::hours(9));
    const int hour = DateTimeParts(now).hour;
    return hour < 5 || hour >= 19 ? TimeOfDay::Night
        : hour < 10               ? TimeOfDay::Morning
        : hour < 16               ? TimeOfDay::Noon
                                  : TimeOfDay::Evening;
}

// ---- The log. A visit brings some lines, and the next one goes on from there.

std::vector<std::string> nextLines(Player& ioPlayer, int inCount)
{
    RaidLog& log = ioPlayer.Get<RaidLog>();
    std::vector<std::string> lines;
    for (; inCount > 0 && log.told < LINES_A_VISIT; --inCount) {
        const auto line = size_t(log.told_earlier + log.told++);
        lines.push_back(
            Format(ioPlayer.Text(DEEDS[line % std::size(DEEDS)]), ioPlayer.Text(CASTLES[line % std::size(CASTLES)])));
    }
    return lines;
}

ControllerRaid::RReport::RSystemEntry stageReport(const Player& inPlayer, int inStage)
{
    return {.id = inStage,
            .date = TimeText(inStage * STAGE),
            .text = inPlayer.Text(REPORTS[size_t(inStage) % std::size(REPORTS)])};
}

// ---- The paths.

std::vector<RInfoForGuide> guidesOf(Player& ioPlayer, int inEventId)
{
    if (inEventId == 0)
        return {{.situation = int(Guide::RaidReturnHome), .file_name = {"raid_over"}}};
    const RInfoForGuide guides[] {
        {.situation = int(Guide::RaidShowTips), .file_name = {"raid_1"}, .guide_flg = 1},
        {.situation = int(Guide::RaidMainScene),
         .file_name = {"raid_2", "raid_squads", "raid_danger", "raid_3"},
         .guide_flg = 1},
        {.situation = int(Guide::DefensiveBattleSupport), .file_name = {"raid_support"}, .guide_flg = 1},
    };
    std::vector<RInfoForGuide> due;
    std::ranges::copy_if(guides, std::back_inserter(due), [&](const RInfoForGuide& guide) {
        const bool isUseful = guide.situation != int(Guide::DefensiveBattleSupport) || CanAnyHelp(ioPlayer);
        return isUseful && !HasSeenEventInfo(ioPlayer, inEventId, guide);
    });
    return due;
}

SallyRaidApi top(Call& ioCall)
{
    Player& player = ioCall.player;
    const int eventId = CurrentRaid(player).event_id;
    SallyRaidApi reply;
    WriteArmy(player, reply);
    reply.currency = CurrencyRecord(player);
    reply.equip_type_list = EquipTypeRecords();
    reply.field = linesOf(player);
    if (eventId != 0)
        reply.cost = PassRecord(player);
    reply.info = guidesOf(player, eventId);

    RaidLog& log = player.Get<RaidLog>();
    log.told_earlier += std::exchange(log.told, 0);
    auto& report = reply.report.emplace();
    report.activity.emplace().first = nextLines(player, LINES_AT_ONCE); // the first poll brings more at once
    for (int stage = int(player.Now() / STAGE); report.system.size() < LINES; --stage)
        report.system.push_back(stageReport(player, stage));
    reply.progress_code = progressCode(player);
    reply.time = timeOf(player);
    reply.is_auto_fatigue_recover = true;
    return reply;
}

SallyRaidCurrentInfo currentInfo(Call& ioCall)
{
    Player& player = ioCall.player;
    SallyRaidCurrentInfo reply {.is_modified = ioCall.form.Text("progress_code") != progressCode(player),
                                .progress_code = progressCode(player)};
    if (reply.is_modified)
        return reply;
    reply.report.emplace().activity.emplace().stream = nextLines(player, LINES_A_POLL);
    for (int line = 1; line <= LINES; ++line)
        reply.field.Set(line, {line, percentOf(player, line)});
    return reply;
}

// Its sorties begin with a path of their own.
class Raid final : public TenTurns {
public:
    Raid() : TenTurns(EventConst::RAID_TYPE) { }

    Opening OpeningAtHome() const override { return {.scene_id = OPENING_SCENE_ID}; }

    SallyApi::REvent Tab(Player& ioPlayer, int) const override
    {
        SallyApi::REvent tab {.now_field = LINES, .cost = PassRecord(ioPlayer)};
        for (int line = 1; line <= LINES; ++line)
            tab.field.Set(line, {line, false, 1});
        tab.raid.emplace() = {linesOf(ioPlayer), timeOf(ioPlayer)};
        return tab;
    }
    void Prepare(Player&, const Form&, Sortie&, SallyEventSallyApi&) const override
    {
        Require(false, "a raid's sorties begin at the front");
    }
    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        TenTurns::AfterBattle(ioPlayer, inSortie, ioReply);
        if (IsWon(ioReply))
            AddTally(ioPlayer, Tally::RaidVictories); // the raid's story goes on: Home/Story.cpp
    }

private:
    Maybe<ControllerKunren::RSallyKunren>& blockOf(SallyEventResumeApi& ioReply) const override { return ioReply.raid; }
    Maybe<Block>& blockOf(SallyEventReturnApi& ioReply) const override { return ioReply.raid; }
};

const Raid RAID;

// ---- The squads. The settings of the event show the player their face and their level, as texts: "位 5".

using Settings = EventSettings::SettingsColumnForRaid;

Settings::EnemyData squadOf(const Player& inPlayer, const ControllerRaid::RField& inLine, int inLayer)
{
    for (const auto& squad : SettingsOf<Settings>(CurrentRaid(inPlayer).event_id).enemy_party_info) {
        if (squad.field_id == inLine.field_id && squad.layer_id == inLayer)
            return squad.enemies.Get(int(inLine.enemy_type));
    }
    throw Refusal("no such squad stands there");
}

int numberIn(std::string_view inText)
{
    inText.remove_prefix(std::min(inText.find_first_of("0123456789"), inText.size()));
    return TakeNumber<int>(inText).value_or(0);
}

// So that a rested party of the squad's level holds out against it, but not unhurt.
int difficultyFor(int inLevel) { return std::max(inLevel * 2 / 5, 1); }

SallyRaidSallyApi setOut(Call& ioCall)
{
    Player& player = ioCall.player;
    SallyRaidSallyApi reply;
    if (ioCall.form.Text("progress_code") != progressCode(player)) {
        reply.is_modified = true;
        return reply;
    }
    Require(CurrentRaid(player).event_id == ioCall.form.Int("event_id"), "there is no raid");
    Sortie sortie {.kind = SortieKind::Event,
                   .episode_id = CurrentRaid(player).event_id,
                   .field_id = ioCall.form.Int("event_field_id", 1, LINES),
                   .party_no = TenTurns::PARTY,
                   .layer_id = ioCall.form.Int("event_layer_id", 1, 3),
                   .image_id = MORNING_GROUND + int(timeOf(player)) - int(TimeOfDay::Morning),
                   .outlasts_login = true};
    const Settings::EnemyData squad = squadOf(player, linesOf(player).Get(sortie.field_id), sortie.layer_id);
    sortie.difficulty = difficultyFor(numberIn(squad.difficulty));
    sortie.fatigue = FieldRow(sortie).Fatigue;
    EndSortie(player);
    reply.raid =
        RAID.SetOut(player, ioCall.form.DistinctInts("item_id"), sortie, reply.sally_item, numberIn(squad.icon));
    reply.select_event_layer_num = OpenSortie(player, sortie).layer_id;
    reply.member_fatigue = FatigueOfMembers(player, sortie.party_no);
    OfferOpening(player, sortie.episode_id, reply);
    return reply;
}

GetSupportPartyInfoApi supportParties(Call& ioCall)
{
    GetSupportPartyInfoApi reply;
    for (int partyNo = TenTurns::PARTY + 1; partyNo <= Army::PARTIES; ++partyNo) {
        const NoHelp reason = WhyNoHelp(ioCall.player, partyNo);
        reply.party.Set(partyNo, {reason == NoHelp::Other, int(reason)});
    }
    return reply;
}

const Route ROUTES[] {
    {"/sally/raid_main", top},
    {"/sally/raid_current_info", currentInfo},
    {"/sally/raid_sally", setOut},
    {"/party/getsupportpartyinfo", supportParties},
};

}

}
