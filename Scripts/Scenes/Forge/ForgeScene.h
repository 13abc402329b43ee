#pragma once

#include "Scripts/Scenes/Forge/ForgeBoard.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class ForgeTutorial;
class MorvekHeader;

// The forge: swords are made in slots that the server times, and spare ones are taken apart.
class ForgeScene final : public AbstractScene {
    COMPONENT(ForgeScene, AbstractScene)
public:
    // Where the player stood when the screen had to load anew.
    struct Arguments final : SceneArguments {
        explicit Arguments(ForgeBoard::Place inPlace) : Place(inPlace) { }
        ForgeBoard::Place Place;
    };

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> bundleLoad(CancellationToken inToken) override;
    Task<> onItemReceived(int inFlags, CancellationToken inToken);

    Ref<MorvekHeader> m_morvekHeader;
    Ref<ForgeBoard> m_board;
    Shared<ForgeData> m_forgeData;
    Ref<ForgeTutorial> m_forgeTutorial;
};

}
