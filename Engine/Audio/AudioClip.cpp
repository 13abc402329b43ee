/*
 * Makes clips from assets of the kind "sound" and gives access to their samples, which are either
 * plain values or a VorbisFile that decodes as it is read.
 */
#include "Engine/Audio/AudioClip.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Audio/VorbisFile.h"

namespace Engine {

namespace {

// Decoding a piece of music at once would keep its screen dark for a tenth of a second.
AssetKinds::Make readSound(AssetFile inFile)
{
    // Opened where the asset is read, not where the clip is made. The clip's samples share it.
    const auto file = std::make_shared<VorbisFile>(std::move(inFile.bytes));
    return [name = std::filesystem::path(inFile.path).stem().string(), file](const AssetReferences&) {
        return new AudioClip(name, {.rate = file->Rate(), .channels = file->Channels(), .file = file});
    };
}

[[maybe_unused]] const bool s_readsSounds = AssetKinds::Register("sound", readSound);

}

// In stereo, 88200 values are 44100 frames: one second at the usual rate.
size_t AudioSamples::FrameCount() const { return file ? file->FrameCount() : values.size() / size_t(channels); }

std::span<const int16_t> AudioSamples::From(size_t inFrame) const
{
    // Plain values reach to the end of the sound; a file may give fewer, so callers must ask
    // again.
    return file ? file->From(inFrame) : std::span(values).subspan(inFrame * size_t(channels));
}

AudioClip::AudioClip(std::string inName, AudioSamples inSamples)
    : m_samples(std::make_shared<const AudioSamples>(std::move(inSamples)))
{
    SetName(std::move(inName));
}

float AudioClip::Length() const { return float(m_samples->FrameCount()) / float(m_samples->rate); }

}
