#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

namespace Morvek {

class HomeSecretary;

// The login steps of one visit, in their order. Which there are follows from HomeSceneUtil and the player's state.
class HomeLoginProcessList final : public Counted {
public:
    // The function brings the interface in, for a tutorial that has the player press it.
    HomeLoginProcessList(Ref<HomeSecretary> inHomeSecretary, AbstractHomeLoginProcess::Action inShowScreen);

    // Prepares the steps, and returns what they need loaded. One that fails at it is reported and left out.
    Task<std::vector<Asset>> Initialize(CancellationToken inToken);
    // Runs them, and goes on after one that fails.
    Task<> Execute(CancellationToken inToken);

private:
    template<class Step, class... Settings>
    Step& setLoginProcess(Settings&&... inSettings)
    {
        const auto step = Make<Step>(std::forward<Settings>(inSettings)...);
        m_steps.push_back(step);
        return *step;
    }

    void setFirstTutorial(AbstractHomeLoginProcess::Action inShowScreen);
    void setRewards();
    void setEntrance();
    void setNews();
    void setReturns();
    void setFoxMessages();
    void setStoryAdv();

    Ref<HomeSecretary> m_homeSecretary;
    std::vector<Shared<AbstractHomeLoginProcess>> m_steps;
};

}
