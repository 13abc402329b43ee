#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Routine.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

class SwordHelper;

// The pictures of one kind of scroll.
class ScrollEffectImage final : public Component {
    COMPONENT(ScrollEffectImage, Component)

public:
    Ref<Sprite> RollBackground, RollLeft, RollRight;
};

// A scroll that its animator unrolls, with lettering on it.
class ScrollEffect final : public Component {
    COMPONENT(ScrollEffect, Component)

public:
    void Initialize(const ScrollEffectImage& inImages, std::function<void()> inCompleteCallback);
    void SetTextImage(Ref<Sprite> inSprite);
    // Fades the screen out, then sets "EffectFinishOrSkipTrigger" and calls back.
    void FinishEffect() { StartRoutine(finish()); }

    float FadeTime = 0;
    std::vector<Ref<SwordHelper>> SwordHelperList;

private:
    Routine finish();

    Ref<Image> m_rollBackgroundImage, m_rollLeftImage, m_rollRightImage, m_textImage;
    std::function<void()> m_completeCallback;
};

}
