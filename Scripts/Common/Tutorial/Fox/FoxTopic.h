#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// Lies on what the fox talks about in some of his texts, which the view names:
//     + FoxTopic  texts=[raid_2]
// While he does, it stays bright, and he stands where he doesn't cover it.
class FoxTopic final : public Component {
    COMPONENT(FoxTopic, Component)
public:
    static RectTransform* Of(std::string_view inText); // none: nothing of it can be seen

private:
    std::vector<std::string> m_texts;
};

}
