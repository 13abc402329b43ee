#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

// The rabbit on the board, which hops as long as it runs. View: Rabbit/Rabbit.
class RabbitHelper final : public Component {
    COMPONENT(RabbitHelper, Component)
public:
    Task<> FadeIn(CancellationToken inToken); // and off it goes
    Task<> Stop(CancellationToken inToken);   // it sits down and stays
    void ShowAtRest();
    void Face(float inDirection); // 1: to the right, -1: to the left
    Task<> Turn(float inDirection, CancellationToken inToken);
    float Direction() const { return m_direction; }

private:
    Ref<CanvasGroup> m_group;
    Ref<RectTransform> m_body;

    Shared<Tween> m_hopping;
    float m_direction = 1;
};

}
