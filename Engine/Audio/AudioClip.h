#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Object.h"

namespace Engine {

// Sound as numbers. Mixers on other threads may still read it when the clip is gone.
struct AudioSamples {
    int rate = 44100; // frames a second
    int channels = 2; // 1 or 2; the values of a frame stand side by side
    std::vector<int16_t> values;

    size_t FrameCount() const { return values.size() / size_t(channels); }
};

// A sound in memory.
class AudioClip final : public Object {
public:
    AudioClip(std::string inName, AudioSamples inSamples);
    // From an Ogg Vorbis file. Throws when it is none.
    static AudioSamples Decode(BytesView inFile);

    float Length() const; // in seconds
    const std::shared_ptr<const AudioSamples>& Samples() const { return m_samples; }

private:
    std::shared_ptr<const AudioSamples> m_samples;
};

}
