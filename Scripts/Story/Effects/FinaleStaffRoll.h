#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Story/Script/AdvEntry.h"

namespace Engine {
class AudioSource;
class Button;
class Image;
class ParticleSystem;
class Text;
class Tween;
}

namespace Morvek {

// Credits that scroll over more and more falling petals, to a music of their own. They come out of a plate that covers
// the screen and end behind it; until the scrolling is over the player may skip them.
class FinaleStaffRoll final : public Component {
    COMPONENT(FinaleStaffRoll, Component)
public:
    FinaleStaffRoll();
    ~FinaleStaffRoll() override;

    // With the "data" of the script's effect. A skip is a normal end.
    Task<> Play(AdvEntry inData, CancellationToken inToken);

private:
    Task<> playSequence(AdvEntry inData, CancellationToken inToken);
    Task<> scroll(float inExtraHeight, float inSeconds, CancellationToken inToken);
    Task<> increasePetals(int inInterval, std::vector<int> inCounts, CancellationToken inToken);
    Task<> skip(CancellationToken inToken);

    Ref<AudioSource> m_bgmAudioSource;
    Ref<ParticleSystem> m_sakuraParticlesSystem1;
    Ref<ParticleSystem> m_sakuraParticlesSystem2;
    Ref<Text> m_creditText;
    Ref<Image> m_fadeScreenImage;
    Ref<Button> m_skipButton;
    Ref<GameObject> m_skipPopupGO;
    Ref<Button> m_popupYesButton;
    Ref<Button> m_popupBackButton;

    float m_fadeoutDuration = 0;
    Shared<Tween> m_fadeInTween;
    CancellationSource m_skipSource;
};

}
