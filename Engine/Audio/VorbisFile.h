#pragma once

#include "Engine/Core/Bytes.h"

struct OggVorbis_File;

namespace Engine {

// An Ogg Vorbis file in memory, decoded piece by piece as it is asked for. For one thread at a time.
class VorbisFile {
public:
    // Throws when the bytes are no such file, or have more than two channels.
    explicit VorbisFile(SharedBytes inBytes);
    VorbisFile(const VorbisFile&) = delete;

    int Rate() const { return m_rate; }
    int Channels() const { return m_channels; }
    size_t FrameCount() const { return m_frameCount; }

    // The values from this frame to the end of its piece, good until the next call. What is damaged is silent.
    std::span<const int16_t> From(size_t inFrame);

private:
    struct Piece {
        size_t first = 0; // frame
        std::vector<int16_t> values;
    };
    Piece decode(size_t inFirst);

    SharedBytes m_bytes;
    size_t m_position = 0; // in them
    std::unique_ptr<OggVorbis_File, void (*)(OggVorbis_File*)> m_file;
    int m_rate = 0;
    int m_channels = 0;
    size_t m_frameCount = 0;
    std::deque<Piece> m_pieces; // the latest first
};

}
