#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// The pictures of what is announced to come. No screen shows them yet.
class HomeAdvanceNews final : public Component {
    COMPONENT(HomeAdvanceNews, Component)
public:
    Task<> Initialize(CancellationToken inToken);
    const std::vector<Ref<Sprite>>& Pictures() const { return m_allNoticeSpriteList; } // the last one first

private:
    std::vector<Ref<Sprite>> m_allNoticeSpriteList;
};

}
