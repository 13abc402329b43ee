/*
 * Reads small JSON texts into records and checks what becomes of missing, null, empty and
 * malformed values. The tests share no state and need no order.
 */
#include "Engine/Data/Json.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"

using namespace Morvek;

TEST(Records, AnEncounterNeedsNoEnemyToBeNamed)
{
    // An empty list still counts as given, while null and a missing key both mean that there is
    // none.
    EXPECT_TRUE(Json::Read<ControllerSally::RScout>(R"({"formation_id":0,"enemy":[]})").enemy);
    EXPECT_FALSE(Json::Read<ControllerSally::RScout>(R"({"formation_id":0,"enemy":null})").enemy);
    EXPECT_FALSE(Json::Read<ControllerSally::RScout>("{}").enemy);
}

TEST(Records, AKindOfDropThatIsNotListedHasNoSwords)
{
    const auto drops = Json::Read<SallyDropSwordApi>(R"({"drop_sword":{"normal":[],"boss":[{"sword_id":3}]}})");
    EXPECT_EQ(drops.Boss().at(0).sword_id, 3);
    EXPECT_TRUE(drops.Powerful().empty());
    EXPECT_TRUE(Json::Read<SallyDropSwordApi>("{}").Boss().empty());
}

TEST(Records, AMovieIsNumberedByItsText)
{
    EXPECT_EQ(LoginStartApi::RMovie {.no = "007"}.No(), 7);
    // Text without digits, text with something after them and a number above 2147483647 must
    // throw, and not be read in part.
    for (const char* const text : {"", "7a", "3000000000"})
        EXPECT_THROW(LoginStartApi::RMovie {.no = text}.No(), std::invalid_argument) << text;
}
