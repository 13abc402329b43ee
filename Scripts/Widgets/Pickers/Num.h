#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// One digit, shown by one of ten children: "Num0" to "Num9".
class Num final : public Component {
    COMPONENT(Num, Component)
public:
    void showNum(int inNum);
    void setAllNumActive(bool inIsActive);

private:
    Ref<GameObject> child(int inNum) const;
};

}
