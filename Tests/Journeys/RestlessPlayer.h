#pragma once

#include "Engine/Graphics/Input.h"
#include "Tests/Journeys/PlayerJourney.h"

#include <random>

namespace Morvek {

// Somebody who taps, holds and drags whatever can be touched, sometimes twice at once, while now and then a request or
// a download fails. The test fails on a report that no such failure explains, on a screen that stays locked or dark,
// and when the game's swords, items or money differ from the server's once it is home again.
//     TEST_F(RestlessPlayer, InTheForge) { wander("veteran", {.at = MorvekScene::Forge}, 150); }
// One who strays from the named scene is soon brought back. The same seed gives the same walk; "./test --restless"
// takes long ones.
class RestlessPlayer : public PlayerJourney {
protected:
    void wander(const std::string& inPlayer, QuickStart::Options inOptions, int inSteps);

private:
    struct Target {
        std::string name;
        Vec2 pixel;
    };

    void step();
    std::optional<Target> waitForTarget();
    static std::vector<Target> findTargets();
    const Target& choose(const std::vector<Target>& inTargets);
    void touch(const Target& inTarget);
    void post(int inFinger, InputEvent::Kind inKind, Vec2 inPixel);
    void rest(int inFrames);

    void planFault();
    void leaveErrorPopup();
    void lookForReports();
    void keepToScene();
    void comeHome();
    void fail(const std::string& inWhat);

    int upTo(int inLimit) { return int(m_random() % unsigned(inLimit)); }

    struct Faults {
        std::atomic<EmbeddedServer::Fault> kind {};
        std::atomic<int> left = 0;
        std::atomic<int> dealt = 0;
    };

    QuickStart::Options m_options;
    std::mt19937 m_random;
    std::shared_ptr<Faults> m_faults = std::make_shared<Faults>(); // shared with the server's threads
    int m_explainedReports = 0;
    int m_stepsAway = 0;
    std::map<std::string, int> m_touchCounts;
    std::deque<std::string> m_lastSteps;
};

}
