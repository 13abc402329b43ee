#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

// Voices of effects. Each speaks whenever its object is activated, which the effect's clip does at the right moment;
// code may give it another voice before that.
namespace Morvek {

// Speaks over whatever is being said.
class AnimationMultiVoice : public Component {
    COMPONENT(AnimationMultiVoice, Component)
public:
    OptionalRef<AudioClip> clip;

protected:
    void onEnable() override;
};

// The same, and sets a trigger when the voice's time is over, unless it is deactivated before.
class AnimationVoice final : public AnimationMultiVoice {
    COMPONENT(AnimationVoice, AnimationMultiVoice)
public:
    OptionalRef<Engine::Animator> Animator;
    std::string KeyString;         // the trigger; empty: none
    float SetTriggerDelayTime = 0; // waited for when there is no voice

protected:
    void onEnable() override;

private:
    Routine setTriggerLater();
};

// Silences other voices, speaks, and calls back when it has ended. Without a voice it never calls back.
class AnimationAnytimePlayVoice final : public Component {
    COMPONENT(AnimationAnytimePlayVoice, Component)
public:
    OptionalRef<AudioClip> VoiceClip;
    std::function<void()> CallBackAction;

protected:
    void onEnable() override { play().Forget(); }

private:
    Task<> play();
};

}
