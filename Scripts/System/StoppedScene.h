#pragma once

#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Image;
}

namespace Morvek {

// A screen that ends the game's usual way: it shows the game's name, says why, and leads nowhere by itself.
class StoppedScene : public AbstractScene {
    COMPONENT(StoppedScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

protected:
    virtual void setUp() { }

private:
    void setTitleLogo();

    Ref<Image> m_titleLogoImage;
};

}
