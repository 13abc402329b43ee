#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Button;
class Image;
}

namespace Morvek {

// The logo, then a notice about the network, each uncovered and covered again.
class SplashSceneView final : public Component {
    COMPONENT(SplashSceneView, Component)
public:
    void ResetView();
    const Observable<Unit>& OnSkipButtonClickedObservable() const;
    Task<> PlaySplash(CancellationToken inToken);

private:
    Task<> playFadeAnimation(Ref<GameObject> inTarget, float inFadeTime, float inWaitTime, CancellationToken inToken);

    float m_fadeTime = 0.2f;
    float m_logoWaitTime = 0.6f;
    float m_warningWaitTime = 0;
    Ref<GameObject> m_logoGO;
    Ref<GameObject> m_networkAttentionGO;
    Ref<Image> m_fadeImage;
    Ref<Button> m_skipButton;
};

// Where the game begins. Whoever has seen the splash to its end once may skip it.
class SplashScene final : public AbstractScene {
    COMPONENT(SplashScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments>) override { return {}; } // it begins by itself

    static constexpr const char* IS_FIRST_SPLASH = "IS_FIRST_SPLASH";
    static bool isFirstSplashDone();
    static void setFirstSplashDone(); // for good

protected:
    void awake() override;
    void start() override;

private:
    Task<> runScene(CancellationToken inToken);
    Task<> playSplash(CancellationToken inToken);

    Ref<SplashSceneView> m_view;
};

}
