#pragma once

#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

// The steps that tell the player something new: of the castle's level, of an event, of a raid.
namespace Morvek {

using HomeLoginInfoFoxData = HomeIndexApi::REvent::RInfo;

// Comes again at each arrival, until the player has pressed its button.
class HomeUserLevelUpPopup final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

// The first of the event's messages that is for this situation.
class HomeLoginInfoFox final : public AbstractHomeLoginProcess {
public:
    explicit HomeLoginInfoFox(int inSituation) : m_situation(inSituation) { }

private:
    Task<> execute(CancellationToken inToken) override;

    int m_situation;
};

// The first of the event's opening scenes.
class HomeEventOpening final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

// The fox speaks of the raid, and takes the player there.
class HomeRaidInfoFox final : public AbstractHomeLoginProcess {
public:
    explicit HomeRaidInfoFox(HomeLoginInfoFoxData inData) : m_infoFoxData(std::move(inData)) { }

private:
    Task<> execute(CancellationToken inToken) override;

    HomeLoginInfoFoxData m_infoFoxData;
};

}
