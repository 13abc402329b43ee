/*
 * Holds the hatched sparrow's root object, which it can show or hide, and lends out separate
 * parents for the bird and its effect.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class SparrowView final : public Component {
    COMPONENT(SparrowView, Component)
public:
    GameObject& SparrowParentGO() const { return *m_parentGO; }
    GameObject& SparrowEffectParentGO() const { return *m_effectParentGO; }
    void SetActive(bool inIsActive);

private:
    Ref<GameObject> m_rootGO;
    Ref<GameObject> m_parentGO;
    Ref<GameObject> m_effectParentGO;
};

}
