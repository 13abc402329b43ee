#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class Image;
}

// What is seen of the shortcut menu.
namespace Morvek {

// Also the values of the parameter "Direction" in the graphs of cursor and navigator.
enum class ShortCutDirection { None, Top, Bottom, Left, Right };

// The heart of the blossom, beneath the finger.
class ShortcutCursor final : public Component {
    COMPONENT(ShortcutCursor, Component)
public:
    void Show(Vec2 inPosition);
    void Hide();
    void SetDirection(ShortCutDirection inDirection);

private:
    Ref<GameObject> m_cursorGO;
    Ref<Animator> m_animator;
};

// The four petals around it; the one that the finger points at is lit.
class ShortcutNavigator final : public Component {
    COMPONENT(ShortcutNavigator, Component)
public:
    void Show() { GetGameObject().SetActive(true); }
    void Hide();
    void SetDirection(ShortCutDirection inDirection);

private:
    std::vector<Ref<GameObject>> m_cursorGOList; // the lights
    Ref<Animator> m_animator;
};

// The petals that fly off when a direction is chosen, while the room grows dim.
class SakuraParticles final : public Component {
    COMPONENT(SakuraParticles, Component)
public:
    static constexpr float DISTANCE = 80; // from the cursor
    static constexpr float FADE_OUT_DURATION = 0.5f;

    void ShowParticle(ShortCutDirection inDirection, Vec2 inPosition);

private:
    void awake() override;

    Ref<Image> m_fadeOutPanel;
    Ref<GameObject> m_topGO, m_bottomGO, m_leftGO, m_rightGO;
};

}
