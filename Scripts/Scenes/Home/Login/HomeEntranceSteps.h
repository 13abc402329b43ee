#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

// The steps that every visit has.
namespace Morvek {

class HomeSecretary;

// Starts the music of the room, or what the server or a raid puts in its place. It doesn't wait for it.
class HomeLoginPlayBgmProcess final : public AbstractHomeLoginProcess {
public:
    // For a visit that leads on at once, to a screen that plays on what home plays. Ends when that is heard.
    static Task<> PlayAtOnce(CancellationToken inToken);

private:
    Task<> execute(CancellationToken inToken) override;
};

class HomeShowSecretary final : public AbstractHomeLoginProcess {
public:
    explicit HomeShowSecretary(Ref<HomeSecretary> inHomeSecretary) : m_homeSecretary(inHomeSecretary) { }

private:
    Task<> execute(CancellationToken inToken) override;

    Ref<HomeSecretary> m_homeSecretary;
};

// The room appears, with the secretary in it.
class HomeLoginFadeInProcess final : public AbstractHomeLoginProcess {
public:
    HomeLoginFadeInProcess(float inFadeInDuration, Ref<HomeSecretary> inHomeSecretary)
        : m_fadeInDuration(inFadeInDuration), m_homeSecretary(inHomeSecretary)
    {
    }

private:
    Task<> execute(CancellationToken inToken) override;

    float m_fadeInDuration;
    Ref<HomeSecretary> m_homeSecretary;
};

}
