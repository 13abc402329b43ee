#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class SimpleAudioComponent;

// Plays a sound effect whenever its object is activated, which an effect's clip does at the right moment.
class AnimationSound final : public Component {
    COMPONENT(AnimationSound, Component)
public:
    OptionalRef<AudioClip> clip;

    // The sound that it started last.
    void Stop(bool inIsFadeOut);

protected:
    void onEnable() override;

private:
    Ref<SimpleAudioComponent> m_audioComponent;
};

}
