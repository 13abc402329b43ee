#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Rows/RVoice.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekText;
class VisibleAnimator;

// A box in which one line of the secretary is written letter by letter. A tap closes it, once it is all there.
class SecretaryMessage final : public Component {
    COMPONENT(SecretaryMessage, Component)
public:
    void Initialize();
    Task<> PlayMessage(RVoice inVoice, CancellationToken inToken);

private:
    Task<> playMessage(CancellationToken inToken);
    void toggleNextButton(bool inIsActive);

    Ref<VisibleAnimator> m_visibleAnimator;
    float m_charDuration = 0.02f;
    Ref<MorvekText> m_titleText;
    Ref<MorvekText> m_contentText;
    Ref<Button> m_nextButton;
    Ref<GameObject> m_nextArrowGO;
};

}
