/*
 * Sends parties out in four events, hurts the leader and expects the party to be led home. Three
 * tests set out from the event's tab; the fourth resumes a sortie that waits at home. All of them
 * end in isLedHome().
 */
#include "Server/Rules/Profile.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

class BadlyHurtLeaderJourney : public EventJourney {
protected:
    // An empty inDecision means that the event asks nothing after setting out.
    void isLedHomeAs(const char* inPlayer, const char* inDecision)
    {
        openTab(inPlayer, {.language = "en"});
        setOut();
        if (*inDecision)
            tap(inDecision);
        isLedHome();
    }

    // A party that is still out must not have gained experience, for a victory should have sent it
    // home. A battle without victory lets it go on, for ten tiles at most.
    void isLedHome()
    {
        setDifficulty(1);
        hurtLeader();
        const auto before = experience();
        for (int step = 0; step < 10 && isOut(); ++step) {
            goOnUntil([this] { return !isOut() || stage.CanTap("TileButton"); });
            stage.Pass(0.5);
            if (isOut()) {
                ASSERT_EQ(experience(), before) << "A battle was won, and the party goes on.";
                tap("TileButton");
            }
        }
        EXPECT_FALSE(isOut());
        tapUntil(isHome);
        expectSameAsServer();
    }

    // Every victory brings some.
    std::pair<int, int> experience()
    {
        return ask([](LocalServer::Player& player) {
            const auto& profile = player.Get<LocalServer::Profile>();
            return std::pair(profile.level, profile.exp);
        });
    }
};

TEST_F(BadlyHurtLeaderJourney, GoesHomeFromTheDojos) { isLedHomeAs("challenger", ""); }

TEST_F(BadlyHurtLeaderJourney, GoesHomeFromTheFireworks) { isLedHomeAs("pyrotechnist", "DecisionButton"); }

TEST_F(BadlyHurtLeaderJourney, GoesHomeFromTheKeyHunt) { isLedHomeAs("locksmith", "DecisionButton"); }

TEST_F(BadlyHurtLeaderJourney, GoesHomeFromTheOgres)
{
    begin("beanthrower", {.language = "en"}); // whose sortie waits at home
    hurryBattles();
    tap("YesButton");
    goOnUntil([this] { return stage.CanTap("TileButton"); });
    isLedHome();
}

}
