#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// There in one language only. It doesn't follow a later change of the language.
class MorvekAwakeObject final : public Component {
    COMPONENT(MorvekAwakeObject, Component)
public:
    enum class LangEnum { ja, en, zhtw };

protected:
    void awake() override;

private:
    LangEnum m_languageToActivate = LangEnum::ja;
};

}
