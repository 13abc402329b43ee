#pragma once

#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

// The steps in which the fox leads the player.
namespace Morvek {

// The main tutorial where it goes on at home: the way to the forge, the way to the repairs, and its summary.
class HomeLoginFirstTutorial final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

// The guide that the server names. A number that home doesn't know shows nothing.
class HomeLoginGuideTutorial final : public AbstractHomeLoginProcess {
public:
    explicit HomeLoginGuideTutorial(int inGuideNo) : m_guideNo(inGuideNo) { }

private:
    Task<> execute(CancellationToken inToken) override;

    int m_guideNo;
};

// Leaves for the parallel past, whose story goes on there.
class HomeParallelPastMissionResume final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

}
