#include "Engine/Audio/AudioClip.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Assets/Media.h"

#include <vorbis/vorbisfile.h>

namespace Engine {

namespace {

// Limits the room that is set aside for the length that a file claims.
constexpr size_t MOST_VALUES_A_BYTE = 256;
constexpr int RATE_OF_SILENCE = 1000;

struct Source {
    BytesView bytes;
    size_t position = 0;
};

size_t readSource(void* outBytes, size_t inSize, size_t inCount, void* ioSource)
{
    Source& source = *static_cast<Source*>(ioSource);
    const size_t size = std::min(inSize * inCount, source.bytes.size() - source.position);
    std::copy_n(source.bytes.begin() + ptrdiff_t(source.position), size, static_cast<uint8_t*>(outBytes));
    source.position += size;
    return size / inSize;
}

int seekSource(void* ioSource, ogg_int64_t inOffset, int inOrigin)
{
    Source& source = *static_cast<Source*>(ioSource);
    const size_t origin = inOrigin == SEEK_END ? source.bytes.size() : inOrigin == SEEK_CUR ? source.position : 0;
    source.position = size_t(std::clamp<int64_t>(int64_t(origin) + inOffset, 0, std::ssize(source.bytes)));
    return 0;
}

long tellSource(void* inSource) { return long(static_cast<Source*>(inSource)->position); }

const bool s_isRegistered = AssetKinds::Register("sound", [](AssetFile inFile) -> AssetKinds::Make {
    return [name = std::filesystem::path(inFile.path).stem().string(),
            samples = std::make_shared<AudioSamples>(AudioClip::Decode(inFile.bytes))](const AssetReferences&) {
        return new AudioClip(name, std::move(*samples));
    };
});

}

AudioClip::AudioClip(std::string inName, AudioSamples inSamples)
    : m_samples(std::make_shared<const AudioSamples>(std::move(inSamples)))
{
    SetName(std::move(inName));
}

float AudioClip::Length() const { return float(m_samples->FrameCount()) / float(m_samples->rate); }

AudioSamples AudioClip::Decode(BytesView inFile)
{
    Source source {inFile};
    OggVorbis_File file;
    if (ov_open_callbacks(&source, &file, nullptr, 0, {readSource, seekSource, nullptr, tellSource}) != 0)
        throw std::runtime_error("The sound is no Ogg Vorbis file.");
    const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> closer(&file, &ov_clear);
    if (Media::WhatIsLeftOut().sounds)
        return {RATE_OF_SILENCE, 1, std::vector<int16_t>(size_t(ov_time_total(&file, -1) * RATE_OF_SILENCE))};
    const vorbis_info& info = *ov_info(&file, -1);
    AudioSamples samples {.rate = int(info.rate), .channels = info.channels};
    if (samples.channels > 2)
        throw std::runtime_error("The sound has more than two channels.");
    const size_t claimed = size_t(std::max<int64_t>(ov_pcm_total(&file, -1), 0)) * size_t(samples.channels);
    samples.values.reserve(std::min(claimed, inFile.size() * MOST_VALUES_A_BYTE));

    std::array<int16_t, 4096> part;
    int section = 0;
    while (const long size = ov_read(&file, reinterpret_cast<char*>(part.data()), sizeof(part), 0, 2, 1, &section)) {
        if (size > 0) // a damaged part is left out
            samples.values.insert(samples.values.end(), part.begin(), part.begin() + size / 2);
    }
    return samples;
}

}
