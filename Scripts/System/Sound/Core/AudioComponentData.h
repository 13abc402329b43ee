#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/System/Sound/Core/AudioTypes.h"

namespace Morvek {

class AbstractAudioComponent;

// What a sound object plays, and where it is heard. Each kind of sound object has its own kind of data.
class AudioComponentData : public Counted {
public:
    Morvek::AudioCategoryType AudioCategoryType() const { return m_audioCategoryType; }
    Morvek::AudioCategoryBusType AudioCategoryBusType() const { return m_audioCategoryBusType; }
    void UpdateCategory(Morvek::AudioCategoryType inCategoryType, Morvek::AudioCategoryBusType inCategoryBusType)
    {
        m_audioCategoryType = inCategoryType;
        m_audioCategoryBusType = inCategoryBusType;
    }

    virtual Shared<AudioComponentData> Clone() const = 0;
    // Adds a sound object of the kind that plays such data.
    virtual AbstractAudioComponent& AddComponentTo(GameObject& ioObject) const = 0;

protected:
    AudioComponentData(Morvek::AudioCategoryType inCategoryType, Morvek::AudioCategoryBusType inCategoryBusType)
        : m_audioCategoryType(inCategoryType), m_audioCategoryBusType(inCategoryBusType)
    {
    }

private:
    Morvek::AudioCategoryType m_audioCategoryType;
    Morvek::AudioCategoryBusType m_audioCategoryBusType;
};

}
