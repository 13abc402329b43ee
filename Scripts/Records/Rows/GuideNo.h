#pragma once

namespace Morvek {

// RGuide::guide_no: what the fox explains. The server keeps one list of the guides that a player has seen, so no number
// may stand for two.
namespace GuideNo {
constexpr int BEFORE_MAP_8_3 = 6;
constexpr int BLACK_FOX_BEFORE_MAP_8_3 = 9;
constexpr int WALK = 13;
constexpr int WALK_POINTS = 14;
constexpr int WALK_SECRETARY_POINTS = 15;
constexpr int WALK_BOARD = 16;
constexpr int PARTY = 19;
constexpr int DUTY = 21;
constexpr int TRAINING = 25;
constexpr int FATIGUE = 26;
constexpr int SECOND_UPDATE = 27;
constexpr int BEFORE_MAP_1_2 = 32;
constexpr int BEFORE_MAP_3_1 = 33;
constexpr int BEFORE_MAP_6_1 = 34;
constexpr int ON_MAP_6_1 = 35;
constexpr int ON_MAP_6_3 = 36;
constexpr int WALK_EGG_HATCHABLE = 39;
constexpr int WALK_EGG_SPENT = 40;
constexpr int WALK_SPARROW = 41;
constexpr int PARALLEL_PAST = 42;
constexpr int PARALLEL_PAST_GLIMPSE = 43; // lets the player look in once before it is open
constexpr int ARTIFACT_PIECES = 44;
constexpr int ARTIFACT_NAME = 47;
constexpr int HOME = 49; // anything that the fox says there
constexpr int MISSION = 50;
constexpr int ORGANIZATION = 51;
constexpr int ENHANCE = 60;
constexpr int ARTIFACT = 61;
constexpr int ARTIFACT_CREATED = 62;
constexpr int FURNITURE = 1401;
constexpr int TRADE = 3401;
constexpr int EXCHANGE_WALK = 3402;
constexpr int EXCHANGE_LIMIT_TIME = 3403;
constexpr int PORTRAIT = 5001;
}

}
