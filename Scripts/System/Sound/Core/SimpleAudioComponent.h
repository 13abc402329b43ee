/*
 * Pairs a component for a single clip with the Data that describes it. Data can also be built
 * without a component, and then creates the matching one through AddComponentTo.
 */
#pragma once

#include "Scripts/System/Sound/Core/AbstractAudioComponentWithAudioSources.h"

namespace Morvek {

// Plays one clip.
class SimpleAudioComponent final : public AbstractAudioComponentWithAudioSources {
    COMPONENT(SimpleAudioComponent, AbstractAudioComponentWithAudioSources)
public:
    class Data final : public AbstractAudioComponentWithAudioSources::Data {
    public:
        // Inside Data the plain name AudioClip means the accessor below, so the type has to be
        // written as Engine::AudioClip.
        Data(Morvek::AudioCategoryType inAudioCategoryType, Ref<Engine::AudioClip> inAudioClip,
             Morvek::AudioCategoryBusType inAudioCategoryBusType = Morvek::AudioCategoryBusType::Master,
             bool inLoop = false);

        const Ref<Engine::AudioClip>& AudioClip() const { return m_audioClip; }
        bool IsLoop() const { return m_isLoop; }

        Shared<AudioComponentData> Clone() const override { return Make<Data>(*this); }
        AbstractAudioComponent& AddComponentTo(GameObject& ioObject) const override;

    private:
        Ref<Engine::AudioClip> m_audioClip;
        bool m_isLoop;
    };

protected:
    Shared<AudioComponentData> createComponentData() const override;
    Task<> playAudioSources(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) override;

private:
    // May be unset, unlike the Ref in Data that createComponentData fills from it.
    OptionalRef<AudioClip> m_audioClip;
    bool m_loop = false;
};

}
