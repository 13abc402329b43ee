#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

// The secretary's greetings, and those who have finished their work while the player was away.
namespace Morvek {

// After a long absence.
class HomeWelcomeBackAdv final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

// On the player's own anniversary, if the secretary has words for it.
class HomeUserAnniversaryAdv final : public AbstractHomeLoginProcess {
public:
    std::vector<Asset> GetAssetList() override;

private:
    Task<> execute(CancellationToken inToken) override;

    std::string m_bgmPath;
    Ref<AudioClip> m_bgm;
};

// Every expedition whose time is up, without music.
class HomeLoginFinishConquestAdv final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

class HomeLoginFinishDutyAdv final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

}
