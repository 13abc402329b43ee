#include "Engine/Audio/AudioClip.h"

#include "Engine/Assets/AssetKinds.h"

#include <vorbis/vorbisfile.h>

namespace Engine {

namespace {

size_t readFromMemory(void* outBytes, size_t inSize, size_t inCount, void* ioRest)
{
    BytesView& rest = *static_cast<BytesView*>(ioRest);
    const size_t size = std::min(inSize * inCount, rest.size());
    std::copy_n(rest.begin(), size, static_cast<uint8_t*>(outBytes));
    rest = rest.subspan(size);
    return size / inSize;
}

const bool s_isRegistered = AssetKinds::Register("sound", [](AssetFile inFile) -> AssetKinds::Make {
    return [name = std::filesystem::path(inFile.path).stem().string(),
            samples = AudioClip::Decode(inFile.bytes)](const AssetReferences&) { return new AudioClip(name, samples); };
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
    OggVorbis_File file;
    if (ov_open_callbacks(&inFile, &file, nullptr, 0, {readFromMemory, nullptr, nullptr, nullptr}) != 0)
        throw std::runtime_error("The sound is no Ogg Vorbis file.");
    const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> closer(&file, &ov_clear);
    const vorbis_info& info = *ov_info(&file, -1);
    AudioSamples samples {.rate = int(info.rate), .channels = info.channels};
    if (samples.channels > 2)
        throw std::runtime_error("The sound has more than two channels.");

    std::array<int16_t, 4096> part;
    int section = 0;
    while (const long size = ov_read(&file, reinterpret_cast<char*>(part.data()), sizeof(part), 0, 2, 1, &section)) {
        if (size > 0) // a damaged part is left out
            samples.values.insert(samples.values.end(), part.begin(), part.begin() + size / 2);
    }
    return samples;
}

}
