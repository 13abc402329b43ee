#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Hours, minutes and seconds that a sword still needs; marks in their places when it is done, or when there is none.
class ForgeClock final : public Component {
    COMPONENT(ForgeClock, Component)
public:
    void Show(std::optional<std::chrono::milliseconds> inRemainTime) const;

private:
    Ref<GameObject> m_digitsGO, m_completeGO, m_hyphenGO;
    Ref<Text> m_hourText, m_minuteText, m_secondText;
};

}
