#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// The points of the whole event, in the continue popup after a finished sortie.
class HanabiFinalPointUI final : public Component {
    COMPONENT(HanabiFinalPointUI, Component)
public:
    void SetItemNum(int inPoints);

private:
    Ref<Text> m_numText;
};

}
