#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class MorvekText;

// The badge that says how many times a sparrow's pin counts.
class PinSparrowBonusView final : public Component {
    COMPONENT(PinSparrowBonusView, Component)
public:
    void SetActive(bool inIsActive);
    void SetBonusText(const std::string& inText);

private:
    Ref<MorvekText> m_bonusText;
};

}
