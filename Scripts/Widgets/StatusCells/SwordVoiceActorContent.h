#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Who speaks a sword. A name with characters that the brush lacks stands on a second line, in another font.
// View: UI/Status/VoiceActor.
class SwordVoiceActorContent final : public Component {
    COMPONENT(SwordVoiceActorContent, Component)
public:
    void Set(const std::string& inName);

private:
    Ref<Text> m_normalVoiceActor;
    Ref<Text> m_specialVoiceActor;
};

}
