/*
 * Declares a panel with one text, whose fade is handed back as a tween so that the caller can wait
 * for it.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
class Tween;
}

namespace Morvek {

// Names the duty as its scene begins.
class AdvDutyTypePanel final : public Component {
    COMPONENT(AdvDutyTypePanel, Component)
public:
    void SetText(std::string_view inText);
    Shared<Tween> Fade(float inAlpha, float inSeconds);

private:
    Ref<Text> m_typeText;
};

}
