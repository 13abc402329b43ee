#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
class Toggle;
}

namespace Morvek {

// Remembers which toggles of a sort panel were on when it was opened, so that they can be put back.
class SwordSortIndexManager final : public Component {
    COMPONENT(SwordSortIndexManager, Component)
public:
    static constexpr int NO_INDEX = -1;

    void SaveActiveIndex();
    void RestoreIndex(); // a group in which none was on keeps its present choice

protected:
    void onEnable() override { SaveActiveIndex(); }

private:
    std::vector<Ref<GameObject>> m_parentToggleObject; // one for each group
    std::vector<int> m_indexs;
};

}
