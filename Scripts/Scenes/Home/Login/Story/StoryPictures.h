#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/Home/Login/Story/HomeStoryData.h"

// The pictures before which the fox tells a story. Views: SpecialEffect/Story.
namespace Engine {
class CanvasGroup;
}

namespace Morvek {

class FoxBg final : public Component {
    COMPONENT(FoxBg, Component)
public:
    void SetSprite(Ref<Sprite> inSprite) { m_bg->SetSprite(inSprite); }
    Task<> FadeOut(float inSeconds, CancellationToken inToken);

private:
    Ref<CanvasGroup> m_canvasGroup;
    Ref<Image> m_bg;
};

class AbstractStoryDigest : public Component {
    COMPONENT(AbstractStoryDigest, Component)
public:
    virtual void Setup(const DigestData& inDigest) { }
    virtual Task<> Play(CancellationToken inToken) { return {}; }
};

// Its picture appears out of the dark, and then the fox speaks.
class StoryDigest final : public AbstractStoryDigest {
    COMPONENT(StoryDigest, AbstractStoryDigest)
public:
    void Setup(const DigestData& inDigest) override { m_digestData = inDigest; }
    Task<> Play(CancellationToken inToken) override;

private:
    DigestData m_digestData;
    Ref<Image> m_digestImage;
    float m_bgDisplayWaitingTime = 0; // all in seconds
    float m_bgDisplayTime = 1;
    Ease m_bgDisplayEase = Ease::OutQuad;
    float m_foxAppearWaitingTime = 0; // it passes twice
    float m_finishWaitingTime = 0;
};

}
