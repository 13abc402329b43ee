#pragma once

#include "Scripts/System/StoppedScene.h"

namespace Engine {
class Button;
}

namespace Morvek {

// The server is being looked after; the news tell for how long.
class MaintenanceScene final : public StoppedScene {
    COMPONENT(MaintenanceScene, StoppedScene)
private:
    void setUp() override;

    Ref<Button> m_noticeButton;
};

}
