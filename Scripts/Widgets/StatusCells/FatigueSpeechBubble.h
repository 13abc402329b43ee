#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// What a sortie costs in fatigue: 10 reads "-10". View: UI/Quest/FatigueBubble.
class FatigueSpeechBubble final : public Component {
    COMPONENT(FatigueSpeechBubble, Component)
public:
    void SetFatigueValue(int inFatigue);

private:
    Ref<Text> m_fatigueText;
};

}
