#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// A number, or a dash when there is none.
class AmountWhitUnitContent final : public Component {
    COMPONENT(AmountWhitUnitContent, Component)
public:
    void SetText(int inValue);
    void SetNone(); // a dash

private:
    Ref<Text> m_text;
};

}
