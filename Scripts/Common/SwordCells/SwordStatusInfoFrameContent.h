#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekRectFrame;

// A badge on equipment that somebody wears, and where he is. View: UI/Scrollview/SwordStatusBadge.
class SwordStatusInfoFrameContent final : public Component {
    COMPONENT(SwordStatusInfoFrameContent, Component)
public:
    // For a wearer that is neither at home, on an expedition nor on a sortie, it stays as it is.
    void SetSwordStatus(bool inIsEquipped, SwordData::SwordStatusEnum inStatus);
    void SetActive(bool inIsShown);

private:
    Ref<MorvekRectFrame> m_rectFrame;
    Ref<Text> m_text;
};

}
