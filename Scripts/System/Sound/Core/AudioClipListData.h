/*
 * Holds clips for a sound object of type Kind and, through AddComponentTo, decides that a Kind is
 * what gets added, so code that has only the base type still creates the matching component.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/Sound/Core/AbstractAudioComponentWithAudioSources.h"

namespace Morvek {

// For the kinds of sound objects that have several clips to choose from.
template<class Kind>
class AudioClipListData final : public AbstractAudioComponentWithAudioSources::Data {
public:
    AudioClipListData(Morvek::AudioCategoryType inAudioCategoryType, std::vector<Ref<AudioClip>> inAudioClipList,
                      Morvek::AudioCategoryBusType inAudioCategoryBusType = Morvek::AudioCategoryBusType::Master,
                      int inNumOfAudioSources = 1)
        : Data(inAudioCategoryType, inAudioCategoryBusType, inNumOfAudioSources),
          m_audioClipList(std::move(inAudioClipList))
    {
    }

    const std::vector<Ref<AudioClip>>& AudioClipList() const { return m_audioClipList; }

    // The copy has a vector of its own, so replacing one list leaves the other as it was.
    Shared<AudioComponentData> Clone() const override { return Make<AudioClipListData>(*this); }
    AbstractAudioComponent& AddComponentTo(GameObject& ioObject) const override
    {
        return ioObject.AddComponent<Kind>();
    }

private:
    std::vector<Ref<AudioClip>> m_audioClipList;
};

}
