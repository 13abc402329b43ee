#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Petals fly up wherever the screen is pressed, except in the walk and portrait scenes.
class TapEffect final : public Component {
    COMPONENT(TapEffect, Component)
public:
    // Switched off by force, it also takes away what is still flying.
    void SetIsEffect(bool inIsPlayEffect, bool inForceDestroy);

protected:
    void update() override;

private:
    Task<> play(Vec2 inPixel);

    Ref<GameObject> m_prefabGO;
    Ref<GameObject> m_parentGO;
    bool m_isPlayEffect = true;
};

}
