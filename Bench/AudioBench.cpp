/*
 * Times AudioMixer::Render as it fills one second of output from 1 or 64 sounds, which share one
 * block of samples but play on a bus each.
 */
#include "Engine/Audio/AudioMixer.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

// One second of this many sounds at once.
void MixSounds(benchmark::State& state)
{
    const Stage stage;
    const auto samples = std::make_shared<AudioSamples>(AudioSamples {.values = std::vector<int16_t>(200'000, 1000)});
    // Looping keeps every sound playing through all rounds.
    for (int i = 0; i < state.range(0); ++i)
        AudioMixer::Start(samples, {.bus = AudioMixer::AddBus(), .volume = 0.01f, .isLooping = true});
    std::vector<float> second(AudioMixer::RATE * 2);
    for (auto _ : state)
        AudioMixer::Render(second);
}
BENCHMARK(MixSounds)->Arg(1)->Arg(64)->Unit(benchmark::kMillisecond);

}
}
