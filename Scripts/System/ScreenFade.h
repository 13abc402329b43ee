#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Tasks/AsyncAwaiter.h"
#include "Scripts/System/SceneFadeType.h"

namespace Engine {
class Image;
}

namespace Morvek {

class LoadingIcon;

// The image that covers the screen between scenes. A new fade takes over from a running one.
class ScreenFade final : public Component {
    COMPONENT(ScreenFade, Component)
public:
    // Done when the fade has ended, whether it came to its end, was aborted or gave way to another one.
    Shared<IAsyncAwaiter> Start(SceneFadeType inFadeType, Color inEndColor, float inDuration);
    // Ends the running fade at once in its end state.
    void Abort();
    // Opaque, with the spinner: as a fade to the loading overlay leaves it.
    void Cover();

    bool IsFading() const { return m_currentFadeType.has_value(); }
    bool IsFadeOutDone() const;
    Color CurrentColor() const; // opaque
    void SetCurrentColor(Color inColor);
    void ReverseColor();

protected:
    void awake() override;
    void update() override;
    void onDestroy() override;

private:
    Task<> fade(SceneFadeType inFadeType, Color inEndColor, float inDuration, Shared<AsyncAwaiter> inAwaiter);
    void show(Color inColor);
    void endFade();
    void hurryFrames(bool inIsHurrying);

    Ref<Image> m_fadeImage;
    Ref<LoadingIcon> m_loadingIcon;
    std::optional<SceneFadeType> m_currentFadeType;
    Color m_currentFadeEndColor;
    std::optional<int> m_usualFrameRate; // while frames are hurried
    double m_hurriedUntil = 0;
    CancellationSource m_fadeCancellationTokenSource;
};

}
