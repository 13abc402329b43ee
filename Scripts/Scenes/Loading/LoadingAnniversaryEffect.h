#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Image;
}

namespace Morvek {

// The anniversary of the game: the logo, its second line and the year appear in turn, each with a beat of the drum.
class LoadingAnniversaryEffect final : public Component {
    COMPONENT(LoadingAnniversaryEffect, Component)
public:
    void Initialize(std::function<void()> inAnimationComplete);

private:
    Task<> play(CancellationToken inToken);
    // As long as its sound.
    Task<> show(Ref<Image> inImage, float inSeconds, Ease inEase, Ref<AudioClip> inSound, CancellationToken inToken);

    Ref<Image> m_logoImage;
    Ref<Image> m_onlineImage;
    Ref<Image> m_yearImage;
    float m_logoFadeinTime = 0;
    Ease m_logoEaseType = Ease::OutQuad;
    float m_onlineFadeinTime = 0;
    Ease m_onlineEaseType = Ease::OutQuad;
    float m_yearFadeinTime = 0;
    Ease m_yearEaseType = Ease::OutQuad;
    Ref<AudioClip> m_drumSE;
    Ref<AudioClip> m_taicoSE;
    std::function<void()> m_animationComplete;
};

}
