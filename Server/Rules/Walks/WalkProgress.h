#pragma once

#include "Scripts/Records/Castle/PortraitIndexApi.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Walks/WalkDay.h"

namespace Morvek {
struct WalkTitleMaster;
}

// What pins add up to: walk levels with their challenges, the week's steps, titles, and each sword's share.
namespace LocalServer {

// What a challenge counts, by the Type of its row.
enum class Challenge { Pins = 1, Metres, MorningPins, SparrowPins };

struct WalkProgress {
    int level = 1;
    int walk_points = 0; // ever
    int secretary_points = 0;
    int pins = 0;
    OrderedMap<int, int> counts;                     // by Challenge, since the level was reached
    OrderedMap<int, int> sword_points;               // secretary points by BaseId: all who have walked along
    OrderedMap<int, Seconds> first_walks;            // by the swords' serial ids
    std::vector<ControllerWalkTitle::RTitle> titles; // in the order in which they were earned

    RECORD(WalkProgress, level, walk_points, secretary_points, pins, counts, sword_points, first_walks, titles)
};

struct WalkWeek {
    int week = 0;     // counted by Mondays
    int contents = 0; // its steps, which the level at the week's first visit has chosen
    int walk_points = 0;
    int secretary_points = 0;
    int steps = 0; // reached and rewarded

    RECORD(WalkWeek, week, contents, walk_points, secretary_points, steps)
};

// True when a new week begins and points of an earlier one are gone.
bool VisitWalkWeek(Player& ioPlayer);
// Since when the sword walks along. Its first walk begins when it is asked about.
Seconds WalkedSince(Player& ioPlayer, int inSerialId);

// All that one pin has brought, each reward already given.
struct PinGains {
    std::vector<int> steps; // of the week
    std::vector<ControllerWalkTitle::RTitle> titles;
    Maybe<AbstractWalkPinApi::RWalkLevelUp> level_up;
};
PinGains BookPin(Player& ioPlayer, const WalkDay::Pin& inPin);

ControllerWalkReward::RReward RewardRecord(const RItemAmount& inReward);
ControllerWalkPlayer::RPlayer AddExperienceOfWalk(Player& ioPlayer, int inExp);

std::vector<WalkMissionApi::RChallenge> ChallengeRecords(const Player& inPlayer);
// All five. Those of inNewSteps have been reached by the present request.
std::vector<WalkMissionApi::RWeekly> WeekRecords(const Player& inPlayer, std::span<const int> inNewSteps = {});

const WalkTitleMaster& TitleRow(int inTitleId);
// The titles of one kind, and the next one. Medals belong to a sword, by its BaseId.
ControllerWalkTitle::RTitleList TitleRecords(const Player& inPlayer, WalkConstants::TitleType inType, int inBaseId = 0);
// The stamps for portraits, each with its sword.
std::vector<PortraitIndexApi::RWalk::RPin> WalkStamps(const Player& inPlayer);

}
