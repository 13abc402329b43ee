#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Button;
class Image;
class Sprite;
class Tween;
}

namespace Morvek {

class ResearchBackdrop;
class ResearchCharacterWindow;

// The opening of a survey: a call comes in, the player takes it, gauges fill, and after a burst of noise one or two
// speakers appear in flickering windows, which stay while the story goes on. Times are in seconds.
class ResearchOpening final : public Component {
    COMPONENT(ResearchOpening, Component)
public:
    // Once. Done when the windows stand; the second is used only with a second picture.
    Task<> PlayEffect(Ref<Sprite> inCharacterSprite1, Ref<Sprite> inCharacterSprite2, CancellationToken inToken);
    // The windows vanish in noise, and come back disturbed.
    Task<> PlayCharacterWindowTransitionNoise(CancellationToken inToken);
    // Ends the call and its music. The last noise stays on the screen.
    Task<> FinishEffect(CancellationToken inToken);

private:
    using Window = ResearchCharacterWindow;

    Task<> playEffect1(CancellationToken inToken); // the incoming call
    Routine playEffect1Noise();
    Task<> playEffect2(CancellationToken inToken); // a gauge
    Task<> playEffect3(CancellationToken inToken); // a gauge that fills in steps
    Task<> showPanel(Ref<GameObject> inPanel, float inSeconds, CancellationToken inToken);
    Task<> playEffect6(CancellationToken inToken); // the last frame
    Task<> playNoiseBurst(CancellationToken inToken);
    Task<> playStartCharacterWindow(CancellationToken inToken);
    Task<> playCharacterWindowNoise(size_t inStartIndex, float inInterval, CancellationToken inToken);
    std::vector<Ref<Window>> usedWindows() const;

    Ref<Button> m_nextEffectButton;
    Ref<AudioClip> m_bgm, m_comingCallSe, m_startNoiseSe;

    Ref<Image> m_fadeImage;
    float m_fadeFirstAlpha = 0.5f;
    float m_fadeBeforeInterval = 2;
    float m_fadeDuration = 0.5f;
    float m_glitchRandomMin = 0, m_glitchRandomMax = 0.1f;

    Ref<GameObject> m_transitionGlitchNoiseGO, m_transitionBlockNoiseGO; // under one parent
    float m_transitionBeforeInterval = 1;
    float m_transitionAfterInterval = 0.5f;
    float m_transitionDuration = 0.05f;

    Ref<GameObject> m_effect1GO;
    Ref<Image> m_effect1OutFrameImage, m_effect1InFrameImage, m_effect1TextImage;
    Vec3 m_effect1StartTextSize {0, 1.2f, 1};
    float m_effect1StartOutFrameFillRatio = 0.5f;
    float m_effect1FirstOutFrameEndValueSizeY = 160;
    float m_effect1InFrameDuration = 0.2f, m_effect1TextDuration = 0.1f;
    float m_effect1OutFrameDuration1 = 0.1f, m_effect1OutFrameDuration2 = 0.1f;

    Ref<GameObject> m_effect2GO;
    Ref<Image> m_effect2GaugeImage, m_effect2TextImage;
    float m_effect2GaugeDuration = 1;
    std::vector<float> m_effect2TextFlushDurationArray;

    Ref<GameObject> m_effect3GO;
    Ref<Image> m_effect3GaugeImage, m_effect3TextImage;
    float m_effect3GaugeDuration = 1;
    int m_effect3GaugeSplit = 17;
    std::vector<float> m_effect3TextFlushDurationArray;

    Ref<GameObject> m_effect4GO, m_effect5GO;
    float m_effect4Interval = 1, m_effect5Interval = 1;

    Ref<GameObject> m_effect6GO;
    Ref<Image> m_effect6OutFrameImage, m_effect6InFrameImage;
    float m_effect6StartInterval = 1;
    float m_effect6StartOutFrameFillRatio = 0.5f;
    float m_effect6FirstOutFrameEndValueSizeY = 328;
    float m_effect6OutFrameDuration1 = 0.1f, m_effect6OutFrameDuration2 = 0.1f;

    Ref<Window> m_characterWindow1, m_characterWindow2;
    Color m_fadeShowCharacterWindowColor;
    Ref<ResearchBackdrop> m_backdrop;
    bool m_isTwoCharacterWindow = false;
};

}
