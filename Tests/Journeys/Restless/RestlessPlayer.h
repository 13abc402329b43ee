#pragma once

#include "Engine/Graphics/Input.h"
#include "Tests/Journeys/PlayerJourney.h"
#include "Tests/Journeys/Restless/BadNetwork.h"
#include "Tests/Journeys/Restless/Curiosity.h"

namespace Morvek {

// Somebody who taps, holds and drags whatever can be touched, sometimes twice at once, while now and then a request or
// a download fails and a minute passes, or a day. The test fails
//  - on a logged failure, and on an error popup or a report that no failed transfer explains,
//  - on a screen that stays locked or dark, or that he never gets out of, and on all that FaultsOnScreen finds,
//  - when the game's swords, items or money differ from the server's, whenever he is at home.
// The same seed gives the same walk. RestlessPlayerTest.cpp has the short ones; "./test --restless" takes long ones.
class RestlessPlayer : public PlayerJourney {
protected:
    RestlessPlayer();

    // One who strays from the scene that the options name is soon brought back. He takes more steps while his midnight
    // hasn't come.
    void wander(const std::string& inPlayer, QuickStart::Options inOptions, int inSteps);

    // How often he has met each "scene Home", "popup MissionPopup" and "request /forge/start"; also "step" and "start".
    const std::map<std::string, int>& diary() const { return m_diary; }

    std::function<bool()> m_isMidnight; // the day ends at once when this first holds

    // He leaves for another scene every few steps, whatever still loads. How far that came is up to the machine, so his
    // walks differ a little from time to time.
    bool m_isInHurry = false;

    // He mostly presses what leads on, and watches the battles: he gets twice as far on the maps.
    bool m_hasPurpose = false;

    bool m_isTellingAll =
        false; // prints each deed with its step and frame: a crash leaves no time to tell the last ones

private:
    void step();
    void letTimePass();
    std::optional<Curiosity::Choice> waitForTarget();
    void touch(const Curiosity::Choice& inTarget);
    void post(int inFinger, InputEvent::Kind inKind, Vec2 inPixel);
    void turnFrames(int inCount);
    void pressBackKey();
    void planTrouble();
    void leaveErrorPopup();
    void startOver();
    static bool canLeave();
    void keepToScene();
    void leaveFor(MorvekScene inScene);
    void comeHome();

    void lookAround();
    void readTraffic();
    void checkBelongings();
    void note(std::string inDeed);
    void fail(const std::string& inWhat);

    int upTo(int inLimit) { return int(m_random() % unsigned(inLimit)); }
    bool onceIn(int inTimes) { return upTo(inTimes) == 0; }

    QuickStart::Options m_options;
    std::mt19937 m_random;
    std::optional<Curiosity> m_curiosity;
    std::shared_ptr<BadNetwork> m_network = std::make_shared<BadNetwork>(); // the server's threads outlive this class

    bool m_isErrorExplained = false; // by a fatal fault or his own choice since the game began
    bool m_isRetryExplained = false; // by any fault
    bool m_hasUntoldGains = true;    // the first visit home may bring a present
    bool m_hasUncheckedRequests = false;
    std::string m_scene;
    int m_stepsInScene = 0;
    int m_stepsAway = 0;
    std::map<std::string, int> m_diary;
    std::deque<std::string> m_lastDeeds;
};

}
