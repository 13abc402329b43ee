/*
 * Holds the scene objects that show an egg, switches three of them on and off separately, and
 * lends out the fourth as the parent for effects.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class EggView final : public Component {
    COMPONENT(EggView, Component)
public:
    GameObject& EffectParentGO() const { return *m_effectParentGO; }
    void SetActive(bool inIsActive);
    void SetEggCrest(bool inIsActive); // the light behind an egg that can hatch
    void SetEggActive(bool inIsActive);

private:
    Ref<GameObject> m_rootGO;
    Ref<GameObject> m_effectParentGO;
    Ref<GameObject> m_eggGO;
    Ref<GameObject> m_crestGO;
};

}
