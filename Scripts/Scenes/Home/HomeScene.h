#pragma once

#include "Scripts/Common/System/AbstractScene.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekHeader;

// The player's room in the castle.
class HomeScene final : public AbstractScene {
    COMPONENT(HomeScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Ref<Text> m_castleText;
    Ref<MorvekHeader> m_morvekHeader;
};

}
