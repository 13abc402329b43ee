#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Graphic;
}

namespace Morvek {

// Two lines that close an era, one after the other on a dark ground. The ground stays.
class EndTextEffect final : public Component {
    COMPONENT(EndTextEffect, Component)
public:
    Task<> PlayBossMoveEndTextEffect(CancellationToken inToken);

private:
    Ref<Graphic> m_backImage, m_text1Text, m_text2Text;
};

}
