#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// The gauge that fills while the game prepares itself.
class SakuraLoading final : public Component {
    COMPONENT(SakuraLoading, Component)
public:
    void LoadingMeterUpdate(float inProgress); // from 0 to 1

protected:
    void awake() override { LoadingMeterUpdate(0); }

private:
    Ref<Image> m_loadingMeterImage;
    Ref<Text> m_loadingNumText;
};

}
