/*
 * Turns the component's clip, loop flag, category and bus into a Data object, and plays from that
 * object rather than from the fields.
 */
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(SimpleAudioComponent, m_audioClip, m_loop)

SimpleAudioComponent::Data::Data(Morvek::AudioCategoryType inAudioCategoryType, Ref<Engine::AudioClip> inAudioClip,
                                 Morvek::AudioCategoryBusType inAudioCategoryBusType, bool inLoop)
    : AbstractAudioComponentWithAudioSources::Data(inAudioCategoryType, inAudioCategoryBusType, 1),
      m_audioClip(inAudioClip), m_isLoop(inLoop)
{
}

// Lets a holder of abstract data get the component type that fits it. The data itself isn't handed
// over here.
AbstractAudioComponent& SimpleAudioComponent::Data::AddComponentTo(GameObject& ioObject) const
{
    return ioObject.AddComponent<SimpleAudioComponent>();
}

Shared<AudioComponentData> SimpleAudioComponent::createComponentData() const
{
    return Make<Data>(m_categoryType, m_audioClip, m_categoryBusName, m_loop);
}

Task<> SimpleAudioComponent::playAudioSources(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    const auto& data = dynamic_cast<const Data&>(componentData());
    // Written before each play, false included, so that an earlier loop doesn't linger on the
    // source.
    AudioSource()->SetLooping(data.IsLoop());
    return playClip(data.AudioClip(), inVolume, inAudioFadeData, std::move(inToken));
}

}
