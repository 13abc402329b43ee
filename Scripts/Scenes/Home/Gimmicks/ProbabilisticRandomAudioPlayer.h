#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class SimpleAudioComponent;

// The sounds of a place: insects, birds, waves. One after another, each by chance, from somewhere, after a pause.
class ProbabilisticRandomAudioPlayer final : public Component {
    COMPONENT(ProbabilisticRandomAudioPlayer, Component)
public:
    struct SettingData {
        struct AudioData {
            float Probability = 0; // a weight; when all are 0, all are equally likely
            Ref<AudioClip> TargetAudioClip;

            RECORD(AudioData, Probability, TargetAudioClip)
        };

        float DelayTime = 0;
        float AdditionalRandomTime = 0;
        float StereoPan = 0;                   // without ranges
        std::vector<Vec2> RandomPanRangeArray; // a range's ends may stand in either order
        Vec2 AdditionalRandomVolumeRange;
        std::vector<AudioData> AudioDataList;

        std::vector<float> CreateProbabilityList() const;
        const AudioData& GetAudioDataAtRandom() const;
        float GetRandomAdditionalVolume() const;
        float GetRandomPan() const;

        RECORD(SettingData, DelayTime, AdditionalRandomTime, StereoPan, RandomPanRangeArray,
               AdditionalRandomVolumeRange, AudioDataList)
    };

    void Play();
    void Stop(); // the sound that plays fades out

private:
    void onDestroy() override { Stop(); }
    Task<> playOn(CancellationToken inToken);

    SettingData m_settingData;
    Ref<SimpleAudioComponent> m_audioComponent;
    CancellationSource m_cancellationTokenSource;
};

}
