#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/System/SceneArguments.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace Morvek {

// A game that begins in the middle, for journeys and for "./play --as": a server with one prepared player, the real
// login, and then straight to a scene, without splash, consent and title. No part of the released game.
class QuickStart {
public:
    struct Options {
        std::optional<MorvekScene> at;    // home; the registration for a player who has no sword yet
        Shared<SceneArguments> arguments; // of that scene
        std::string changes;              // further lines of the player's text
        std::string now;                  // "2027-01-01 09:00:00" in Japan; it goes before the player's own date
        std::string language;             // "ja", "en" or "zhtw"
        std::optional<uint64_t> seed = 1; // of the server's luck and the game's
        bool isDurable = false;           // the server keeps its memory in a file, so that it can be killed
    };

    // The time counts where neither the options nor the player name one.
    QuickStart(const std::string& inPlayer, Options inOptions, LocalServer::Seconds inUsualNow);
    // Goes on with an account that the server of another program has: whatever the game's addresses lead to.
    explicit QuickStart(LocalServer::Game::Account inAccount);

    EmbeddedServer& Server() { return m_server.value(); }
    int PlayerId() const { return m_account.id; }

    // Ends when the scene has been asked for.
    Task<> Run();
    Task<> Resume() const; // the same for a game that has started over by itself

    // As a menu would. The way to the walk turns the screen upright, and the way from there lays it down.
    static void GoTo(MorvekScene inScene, Shared<SceneArguments> inArguments = {});

private:
    Options m_options;
    std::optional<EmbeddedServer> m_server;
    LocalServer::Game::Account m_account;
};

}
