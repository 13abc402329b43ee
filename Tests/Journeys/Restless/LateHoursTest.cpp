#include "Tests/Journeys/Restless/RestlessPlayer.h"

namespace Morvek {
namespace {

using S = MorvekScene;

constexpr const char* ON_THE_MAP = "";

struct LateHour {
    const char* name;
    const char* player;
    MorvekScene at;
    const char* day;  // the last one of an event, a month or a season
    const char* sign; // can be touched when that day ends
};

constexpr LateHour HOURS[] {
    {"ASeriesOfBattles", "sailor", S::QuestTop, "2027-02-05", ON_THE_MAP},
    {"FlowerCards", "gambler", S::QuestTop, "2027-01-09", ON_THE_MAP},
    {"APartyForTheCards", "gambler", S::QuestTop, "2027-01-09", "StartButton/Button"},
    {"TheYearsLastSortie", "veteran", S::QuestTop, "2026-12-31", ON_THE_MAP},
    {"ATreasureHunt", "treasurehunter", S::QuestTopOld, "2026-03-05", ON_THE_MAP},
    {"ASurvey", "shorewalker", S::QuestTopOld, "2027-01-17", ON_THE_MAP},
    {"AKeyHunt", "locksmith", S::QuestTopOld, "2026-12-19", ON_THE_MAP},
    {"APartyForTheKeys", "locksmith", S::QuestTopOld, "2026-12-19", "QuestStartButton"},
    {"APin", "walker", S::Walk, "2026-12-31", "PinConfirmPopup/Here"},
    {"ATrade", "veteran", S::Trade, "2027-06-21", "PlusButton"},
};

// However he goes on, nothing fails, and his belongings are the same in the game and on the server.
class LateHours : public RestlessPlayer, public testing::WithParamInterface<LateHour> { };

INSTANTIATE_TEST_SUITE_P(With, LateHours, testing::ValuesIn(HOURS), [](const auto& one) { return one.param.name; });

TEST_P(LateHours, PassMidnight)
{
    const LateHour& hour = GetParam();
    m_isMidnight = [this, &hour] { return *hour.sign ? stage.CanTap(hour.sign) : isAt(S::QuestMap); };
    wander(hour.player,
           {.at = hour.at, .changes = R"(set Guides {"has_seen_all": true})", .now = Format("{} 22:00:00", hour.day)},
           100);
    EXPECT_FALSE(m_isMidnight) << "he never came so far";
}

}
}
