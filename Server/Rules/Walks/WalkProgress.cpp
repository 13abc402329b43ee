/*
 * Turns each pin of the walk into lasting progress: walk levels with their challenges, weekly
 * steps and titles, each with its rewards. BookPin is the centre: it adds the pin's points to the
 * totals and to the week, then lets raiseLevel, takeSteps and earnTitles see what these have
 * reached. It expects the pin to be in WalkDay already and VisitWalkWeek to have begun the present
 * week. The functions that build records only read this state and show it to the game.
 */
#include "Server/Rules/Walks/WalkProgress.h"

#include "Engine/Data/Json.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkChallengeMissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkLevelRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionContentsMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionRewardMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

namespace {

using Title = ControllerWalkTitle::RTitle;
using TitleType = WalkConstants::TitleType;
using Step = WalkWeeklyMissionContentsMaster;
using StepStatus = ControllerWalkWeekly::WeeklyStepStatus;

constexpr int LEVEL_EXP = 50;              // for the player's own level, with each walk level
constexpr int DAYS_A_WEEK = 7, MONDAY = 3; // day 0 was a Thursday
constexpr Seconds MORNING_ENDS = 10 * HOUR;

// ---- Levels.

std::vector<const WalkChallengeMissionMaster*> challengesOf(const WalkProgress& inProgress)
{
    auto rows = Tables::Where<WalkChallengeMissionMaster>({{&WalkChallengeMissionMaster::WalkLevel, inProgress.level}});
    std::ranges::sort(rows, {}, &WalkChallengeMissionMaster::OrderNum);
    return rows;
}

int goalOf(const WalkChallengeMissionMaster& inRow)
{
    return Json::Read<WalkChallengeMissionMasterTable::ConditionsColumn>(inRow.Conditions).value;
}

int progressOf(const WalkProgress& inProgress, const WalkChallengeMissionMaster& inRow)
{
    // Cut off at the goal, so a challenge that was exceeded shows as 10 of 10 and not 13 of 10.
    return std::min(inProgress.counts.GetOr(inRow.Type), goalOf(inRow));
}

bool isMorning(Seconds inTime) { return SinceMidnight(inTime) < MORNING_ENDS; }

void count(Player& ioPlayer, const WalkDay::Pin& inPin)
{
    WalkProgress& progress = ioPlayer.Get<WalkProgress>();
    const auto add = [&](Challenge challenge, int amount) { progress.counts[int(challenge)] += amount; };
    add(Challenge::Pins, 1);
    // OwnWay speaks of the newest pin in WalkDay, which must be the one being booked. For a
    // sparrow's pin it is 0, so its flight adds no metres.
    add(Challenge::Metres, int(std::lround(ioPlayer.Get<WalkDay>().OwnWay())));
    add(Challenge::MorningPins, isMorning(ioPlayer.Now()) ? 1 : 0);
    add(Challenge::SparrowPins, inPin.sparrow_id == 0 ? 0 : 1);
}

// The highest level has no challenges.
bool hasMetAllChallenges(const WalkProgress& inProgress)
{
    const auto rows = challengesOf(inProgress);
    // all_of is true for an empty list, so without the first check a level without challenges
    // would count as met.
    return !rows.empty()
        && std::ranges::all_of(rows, [&](const auto* row) { return progressOf(inProgress, *row) >= goalOf(*row); });
}

Maybe<AbstractWalkPinApi::RWalkLevelUp> raiseLevel(Player& ioPlayer)
{
    WalkProgress& progress = ioPlayer.Get<WalkProgress>();
    const auto* const next =
        Tables::Find<WalkLevelRewardMaster>({{&WalkLevelRewardMaster::WalkLevel, progress.level + 1}});
    // Without a row for the next level there is nothing to rise to, and the counts simply go on.
    if (!next || !hasMetAllChallenges(progress))
        return {};
    AbstractWalkPinApi::RWalkLevelUp levelUp {
        .is_level_up = true, .before_walk_level = progress.level, .walk_level = progress.level + 1};
    for (const RItemAmount& reward : ReadRewards(next->Rewards)) {
        Grant(ioPlayer, reward);
        levelUp.rewards.push_back(RewardRecord(reward));
    }
    levelUp.player = AddExperienceOfWalk(ioPlayer, LEVEL_EXP);
    progress.level = levelUp.walk_level;
    // Challenges count from the start of their level: what went beyond a goal isn't carried over,
    // and so one pin raises the level by one at most.
    progress.counts = {};
    return levelUp;
}

// ---- Weeks.

std::vector<const Step*> stepsOf(const WalkWeek& inWeek)
{
    auto steps = Tables::Where<Step>({{&Step::ContentsId, inWeek.contents}});
    std::ranges::sort(steps, {}, &Step::Step);
    return steps;
}

RItemAmount rewardOf(const Step& inStep)
{
    using Reward = WalkWeeklyMissionRewardMaster;
    // A step has one reward, the first of its row; a row without any makes at() throw.
    return ReadRewards(Tables::Get<Reward>({{&Reward::WeeklyRewardId, inStep.WeeklyRewardId}}).Rewards).at(0);
}

bool isReached(const WalkWeek& inWeek, const Step& inStep)
{
    const auto need = Json::Read<WalkWeeklyMissionContentsMasterTable::ConditionsColumn>(inStep.Conditions);
    // Both kinds of points must suffice; a surplus of one doesn't make up for the other.
    return inWeek.walk_points >= need.walk_point && inWeek.secretary_points >= need.secretary_point;
}

std::vector<int> takeSteps(Player& ioPlayer)
{
    WalkWeek& week = ioPlayer.Get<WalkWeek>();
    std::vector<int> taken;
    // One pin may complete several steps. They come in rising order, so the loop passes those
    // already taken and stops at the first that isn't reached, and none is ever skipped.
    for (const Step* const step : stepsOf(week)) {
        if (step->Step <= week.steps)
            continue;
        if (!isReached(week, *step))
            break;
        Grant(ioPlayer, rewardOf(*step));
        // Noted with each grant, so that no step is paid twice in a week.
        week.steps = step->Step;
        taken.push_back(step->Step);
    }
    return taken;
}

// ---- Titles.

// What counts for a title of that type, and of that sword.
int standingOf(const WalkProgress& inProgress, const WalkTitleMaster& inRow)
{
    switch (TitleType(inRow.Type)) {
    case TitleType::WalkLevel:
        return inProgress.level;
    case TitleType::WalkPoint:
        return inProgress.walk_points;
    case TitleType::SwordCount:
        return int(inProgress.sword_points.Count());
    // sword_points has an entry for each base that was secretary at a pin, so its size is the
    // number of different swords, whatever their forms.
    case TitleType::SecretaryPoint:
        return inProgress.sword_points.GetOr(inRow.TargetId);
    }
    return 0;
}

int goalOf(const WalkTitleMaster& inRow)
{
    const auto need = Json::Read<WalkTitleMasterTable::ConditionsColumn>(inRow.Conditions);
    // Types count from 1, and the list must keep their order: type 3 reads sword_count. Any other
    // type makes at() throw.
    return std::array {need.walk_level, need.walk_point, need.sword_count, need.secretary_point}.at(
        size_t(inRow.Type - 1));
}

bool isMedal(const WalkTitleMaster& inRow) { return inRow.Category == int(WalkConstants::TitleCategory::Medal); }

std::vector<Title> earnTitles(Player& ioPlayer)
{
    WalkProgress& progress = ioPlayer.Get<WalkProgress>();
    std::vector<Title> earned;
    for (const WalkTitleMaster& row : Tables::All<WalkTitleMaster>()) {
        // A title is earned once. The new ones are added to those held after the loop, and the
        // result names just them.
        if (standingOf(progress, row) >= goalOf(row) && !Contains(progress.titles, row.TitleId, &Title::title_id))
            earned.push_back({row.TitleId, TimeText(ioPlayer.Now())});
    }
    progress.titles.insert(progress.titles.end(), earned.begin(), earned.end());
    return earned;
}

}

ControllerWalkReward::RReward RewardRecord(const RItemAmount& inReward)
{
    ControllerWalkReward::RReward record;
    record.item_type = inReward.item_type;
    record.item_id = inReward.item_id;
    record.item_num = inReward.item_num;
    return record;
}

bool VisitWalkWeek(Player& ioPlayer)
{
    WalkWeek& week = ioPlayer.Get<WalkWeek>();
    // Adding 3 makes weeks begin on Monday: day 3, a Sunday, gives 6 / 7 = 0, and day 4 gives 7 /
    // 7 = 1.
    const int present = (DayOf(ioPlayer.Now()) + MONDAY) / DAYS_A_WEEK;
    if (week.week == present)
        return false;
    // Read before the week is replaced: it tells whether the player had earned walk points in the
    // week that is over.
    const bool hasTaken = week.walk_points > 0;
    using Level = WalkWeeklyMissionLevelMaster;
    const int level = ioPlayer.Get<WalkProgress>().level;
    // The level at this moment chooses the steps for the whole week; rising later doesn't change
    // them. Points and steps taken start afresh.
    week = {.week = present, .contents = Tables::Get<Level>({{&Level::WalkLevel, level}}).ContentsId};
    return hasTaken;
}

Seconds WalkedSince(Player& ioPlayer, int inSerialId)
{
    OrderedMap<int, Seconds>& walks = ioPlayer.Get<WalkProgress>().first_walks;
    const Seconds* const first = walks.Find(inSerialId);
    // The first question for a sword sets its beginning to now and saves it; later ones get that
    // same time.
    return first ? *first : walks.Set(inSerialId, ioPlayer.Now());
}

PinGains BookPin(Player& ioPlayer, const WalkDay::Pin& inPin)
{
    WalkProgress& progress = ioPlayer.Get<WalkProgress>();
    WalkWeek& week = ioPlayer.Get<WalkWeek>();
    progress.walk_points += inPin.walk_point;
    progress.secretary_points += inPin.secretary_point;
    // Points go to the base, so a sword keeps what it has earned when its form changes.
    progress.sword_points[SwordRow(inPin.sword_id).BaseId] += inPin.secretary_point;
    ++progress.pins;
    week.walk_points += inPin.walk_point;
    week.secretary_points += inPin.secretary_point;
    // The challenges must be counted before raiseLevel looks at them.
    count(ioPlayer, inPin);

    PinGains gains;
    gains.level_up = raiseLevel(ioPlayer);
    // The week's points already include this pin, so a step it completes is paid at once.
    gains.steps = takeSteps(ioPlayer);
    gains.titles = earnTitles(ioPlayer); // the new level may have one
    return gains;
}

ControllerWalkPlayer::RPlayer AddExperienceOfWalk(Player& ioPlayer, int inExp)
{
    const int before = ioPlayer.Get<Profile>().exp;
    ControllerWalkPlayer::RPlayer reply;
    AddPlayerExperience(ioPlayer, inExp, reply);
    // reply.exp holds the new total after the call, so the difference is what was really gained.
    reply.user_exp = reply.exp - before;
    return reply;
}

std::vector<WalkMissionApi::RChallenge> ChallengeRecords(const Player& inPlayer)
{
    using enum WalkMissionApi::MissionChallengeStatus;
    const WalkProgress& progress = inPlayer.Get<WalkProgress>();
    std::vector<WalkMissionApi::RChallenge> records;
    for (const auto* const row : challengesOf(progress)) {
        const int value = progressOf(progress, *row), goal = goalOf(*row);
        records.push_back({row->ChallengeMissionId, value, goal, value < goal ? Progress : Achievement});
    }
    return records;
}

std::vector<WalkMissionApi::RWeekly> WeekRecords(const Player& inPlayer, std::span<const int> inNewSteps)
{
    const WalkWeek& week = inPlayer.Get<WalkWeek>();
    std::vector<WalkMissionApi::RWeekly> records;
    for (const Step* const step : stepsOf(week)) {
        WalkMissionApi::RWeekly record;
        // With two steps taken and the second of them new, step 1 is Received, 2 Achievement, 3
        // Progress and 4 None.
        record.step = step->Step;
        if (step->Step <= week.steps)
            record.status = Contains(inNewSteps, step->Step) ? StepStatus::Achievement : StepStatus::Received;
        else
            record.status = step->Step == week.steps + 1 ? StepStatus::Progress : StepStatus::None;
        record.reward = RewardRecord(rewardOf(*step));
        record.weekly_mission_id = step->WeeklyMissionId;
        record.progress_info = WalkMissionApi::RWeekly::RProgressInfo {week.walk_points, week.secretary_points};
        records.push_back(std::move(record));
    }
    return records;
}

const WalkTitleMaster& TitleRow(int inTitleId)
{
    return Tables::Get<WalkTitleMaster>({{&WalkTitleMaster::TitleId, inTitleId}});
}

ControllerWalkTitle::RTitleList TitleRecords(const Player& inPlayer, TitleType inType, int inBaseId)
{
    const std::vector<Title>& held = inPlayer.Get<WalkProgress>().titles;
    ControllerWalkTitle::RTitleList list;
    for (const auto* const row : Tables::Where<WalkTitleMaster>({{&WalkTitleMaster::Type, int(inType)}})) {
        // A medal belongs to one sword, named by its base; titles of other categories are shown
        // whatever inBaseId is.
        if (isMedal(*row) && row->TargetId != inBaseId)
            continue;
        // The rows are taken as a ladder: those held are listed up to the first that is missing,
        // which becomes the next goal and ends the list. When all are held, next stays as it was.
        if (const auto title = Find(held, row->TitleId, &Title::title_id)) {
            list.title_list.push_back(*title);
        } else {
            list.next = ControllerWalkTitle::RNext {row->TitleId, goalOf(*row)};
            break;
        }
    }
    return list;
}

std::vector<PortraitIndexApi::RWalk::RPin> WalkStamps(const Player& inPlayer)
{
    std::vector<PortraitIndexApi::RWalk::RPin> stamps;
    for (const Title& title : inPlayer.Get<WalkProgress>().titles) {
        // Titles without a stamp have 0 here and are left out.
        if (const WalkTitleMaster& row = TitleRow(title.title_id); row.RewardStampId != 0)
            stamps.push_back({row.TargetId, row.RewardStampId});
    }
    return stamps;
}

}
