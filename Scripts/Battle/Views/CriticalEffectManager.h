#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

// The banner of a critical hit. A supporter's ordinary hit has it without lightning.
class CriticalEffectManager final : public Component {
    COMPONENT(CriticalEffectManager, Component)

public:
    void Setup(Ref<Sprite> inCriticalSprite, bool inCanUseThunder);

private:
    Ref<Image> m_criticalImage;
    std::vector<Ref<Image>> m_thunderImageList;
};

}
