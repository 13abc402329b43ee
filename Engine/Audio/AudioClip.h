#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Object.h"

namespace Engine {

class VorbisFile;

// Sound as numbers. Mixers on other threads may still read it when the clip is gone.
struct AudioSamples {
    int rate = 44100; // frames a second
    int channels = 2; // 1 or 2; the values of a frame stand side by side
    std::vector<int16_t> values;
    std::shared_ptr<VorbisFile> file; // in place of the values: decoded by the mixer, as far as it is heard

    size_t FrameCount() const;
    // The values of this frame, which must be there, and of some that follow it. Good until the next call.
    std::span<const int16_t> From(size_t inFrame) const;
};

// A sound in memory.
class AudioClip final : public Object {
public:
    AudioClip(std::string inName, AudioSamples inSamples);

    float Length() const; // in seconds
    const std::shared_ptr<const AudioSamples>& Samples() const { return m_samples; }

private:
    std::shared_ptr<const AudioSamples> m_samples;
};

}
