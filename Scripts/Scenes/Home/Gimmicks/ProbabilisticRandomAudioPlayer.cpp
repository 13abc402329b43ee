/*
 * Plays sounds in an endless loop: draw a clip by weight, play it at a random volume and pan, wait
 * for its end, then pause. Play replaces a running loop with a new one, and Stop cancels the loop
 * and fades out the current sound. The settings only supply the draws and keep no state between
 * them.
 */
#include "Scripts/Scenes/Home/Gimmicks/ProbabilisticRandomAudioPlayer.h"

#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Random.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ProbabilisticRandomAudioPlayer, m_settingData)

namespace {

using SettingData = ProbabilisticRandomAudioPlayer::SettingData;

float between(float inA, float inB) { return Random::Range(std::min(inA, inB), std::max(inA, inB)); }

}

std::vector<float> SettingData::CreateProbabilityList() const
{
    float sum = 0;
    for (const AudioData& audio : AudioDataList)
        sum += audio.Probability;
    std::vector<float> shares;
    // Weights of 1 and 3 become 0.25 and 0.75. Without any weight, four sounds get 0.25 each.
    for (const AudioData& audio : AudioDataList)
        shares.push_back(sum != 0 ? audio.Probability / sum : 1.0f / AudioDataList.size());
    return shares;
}

const SettingData::AudioData& SettingData::GetAudioDataAtRandom() const
{
    const std::vector<float> shares = CreateProbabilityList();
    const float drawn = Random::Value();
    float sum = 0;
    for (size_t i = 0; i < shares.size(); ++i) {
        sum += shares[i];
        // With shares of 0.25 and 0.75, a draw of 0.3 passes the first and falls to the second,
        // where the sum is 1.
        if (drawn < sum)
            return AudioDataList[i];
    }
    // Reached when rounding leaves the sum at or below the draw. An empty list would throw here,
    // which is why Play doesn't start the loop for one.
    return AudioDataList.at(shares.size() - 1);
}

float SettingData::GetRandomAdditionalVolume() const
{
    return between(AdditionalRandomVolumeRange.x, AdditionalRandomVolumeRange.y);
}

float SettingData::GetRandomPan() const
{
    if (RandomPanRangeArray.empty())
        return StereoPan;
    const Vec2 range = RandomPanRangeArray[Random::Range(0, int(RandomPanRangeArray.size()))];
    return between(std::clamp(range.x, -1.0f, 1.0f), std::clamp(range.y, -1.0f, 1.0f));
}

void ProbabilisticRandomAudioPlayer::Play()
{
    // The old loop has to end first, or two would play side by side and share m_audioComponent.
    m_cancellationTokenSource.Cancel();
    m_cancellationTokenSource = CancellationSource {DestroyToken()};
    if (!m_settingData.AudioDataList.empty())
        playOn(m_cancellationTokenSource.Token()).Forget();
}

void ProbabilisticRandomAudioPlayer::Stop()
{
    // The fade runs on the sound's own token, so neither the cancellation below nor the end of
    // this component cuts it short.
    if (m_audioComponent)
        m_audioComponent->Stop({1, AudioFadeType::EaseOutCirc}, m_audioComponent->DestroyToken()).Forget();
    m_cancellationTokenSource.Cancel();
}

Task<> ProbabilisticRandomAudioPlayer::playOn(CancellationToken inToken)
{
    while (true) {
        // Gives way for a frame in each round, even if no sound starts and the pause is 0.
        co_await NextFrame(inToken);
        const float volume = MorvekSoundManager::GetSeCategoryVolume() + m_settingData.GetRandomAdditionalVolume();
        m_audioComponent = MorvekSoundManager::PlaySe(m_settingData.GetAudioDataAtRandom().TargetAudioClip, {}, volume);
        if (m_audioComponent) {
            m_audioComponent->AudioSource()->SetPan(m_settingData.GetRandomPan());
            co_await m_audioComponent->WaitUntilStopped(inToken);
        }
        // A delay of 2 with 3 additional gives a pause between 2 and 5, counted from the end of
        // the sound.
        co_await Delay(m_settingData.DelayTime + between(0, m_settingData.AdditionalRandomTime), inToken);
    }
}

}
