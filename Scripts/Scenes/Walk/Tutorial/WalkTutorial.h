#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Tutorial/IWalkTutorial.h"

namespace Morvek {

class WalkTutorialRoot;

class WalkTutorial final : public Component, public IWalkTutorial {
    COMPONENT(WalkTutorial, Component)
public:
    Task<bool> Play(RGuide inGuide, CancellationToken inToken) override;

protected:
    void update() override;

private:
    Task<Ref<WalkTutorialRoot>> makeRoot(CancellationToken inToken);

    Ref<GameObject> m_uiRootGO; // above everything that may be open or locked: the fox must be heard out
    bool m_isPlaying = false;
    Ref<WalkTutorialRoot> m_tutorialRoot;
};

}
