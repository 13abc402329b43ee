#pragma once

#include "Tests/Journeys/Journey.h"
#include "Tools/QuickStart/QuickStart.h"

namespace Morvek {

class Asset;
class SwordPartyData;

// A journey that begins as a prepared player of Server/Players, at home or in any scene:
//     TEST_F(ForgeJourney, BringsASword)
//     {
//         begin("veteran", {.at = MorvekScene::Forge, .changes = "resources 500"});
//         ...
//         passTime(2h);
//         expectSameAsServer();
//     }
// Game and server share one clock, which begins at USUAL_NOW unless the options or the player name a date. $DAY names
// another day for that: no event with sorties runs on the usual one.
class PlayerJourney : public Journey {
public:
    static constexpr const char* USUAL_NOW = "2026-12-10 12:00:00";

protected:
    PlayerJourney() : Journey(Start::ByItself) { }

    // Returns when the scene stands and nothing fades; what it opens by itself may be open, or still to come.
    void begin(const std::string& inPlayer, QuickStart::Options inOptions = {});
    // Goes on as somebody whom the server of another program knows: there is no server() here.
    void goOnAs(LocalServer::Game::Account inAccount);
    // The same after the game has started over: Reboot, or the error popup's button.
    void startAgain();
    // Only the device's files and the server's are left, and the game starts from those. Needs Options::isDurable.
    void killGame();
    // As a menu would.
    void goTo(MorvekScene inScene, Shared<SceneArguments> inArguments = {});
    // In one frame, as if the game had slept. After more than four hours the server has forgotten the player, who must
    // restart().
    void passTime(std::chrono::seconds inTime);
    void restart(); // Reboot and startAgain

    static bool isStartingOver(); // nothing is there yet but what leads to the login
    static bool isAt(MorvekScene inScene);
    static bool isHome() { return isAt(MorvekScene::Home) && isOpen(); }
    static SwordPartyData& store(); // the swords, parties and equipment that the game knows
    void loadAssets(std::vector<Asset> inAssets);

    EmbeddedServer& server() { return m_start->Server(); } // makes requests fail, and counts them
    // Looks at the player on the server, or changes it behind the game's back.
    virtual void onServer(const std::function<void(LocalServer::Player&)>& inEdit);
    // ask([](LocalServer::Player& player) { return PassRecord(player).rest; })
    template<class Look>
    auto ask(Look inLook)
    {
        std::invoke_result_t<Look, LocalServer::Player&> answer {};
        onServer([&](LocalServer::Player& player) { answer = inLook(player); });
        return answer;
    }

    // Where the game's level, money, items, parties, swords and what they wear differ from the server's, a line each.
    // The game learns of swords only from the screens that list them, so that those which it doesn't know are no
    // difference, nor is one whose repair has ended since, nor a survey's guest who has left. A game that may be behind
    // may know of fewer koban and items than there are.
    std::vector<std::string> differencesFromServer(bool inMayBeBehind = false);
    void expectSameAsServer() { EXPECT_EQ(differencesFromServer(), std::vector<std::string>()); }

private:
    void launch();
    void enter();
    void waitForScene();

    std::optional<QuickStart> m_start;
};

}
