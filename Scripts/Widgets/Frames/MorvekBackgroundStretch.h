#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A background as large as the canvas, whatever it stands in.
class MorvekBackgroundStretch final : public Component {
    COMPONENT(MorvekBackgroundStretch, Component)
protected:
    void awake() override;
};

}
