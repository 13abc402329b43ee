/*
 * Decodes Ogg Vorbis bytes in memory to 16-bit values through libvorbisfile, which reads them by
 * way of callbacks that move m_position. From() answers out of a store of decoded pieces and has
 * decode() fill in one that is lacking. Both the decoder's place and the store change on the way.
 */
#include "Engine/Audio/VorbisFile.h"

#include <vorbis/vorbisfile.h>

namespace Engine {

namespace {

constexpr size_t PIECE_FRAMES = 4096;
constexpr size_t KEPT_PIECES = 64; // all of a short sound, which many voices may play at once

void close(OggVorbis_File* inFile)
{
    ov_clear(inFile);
    delete inFile;
}

}

VorbisFile::VorbisFile(SharedBytes inBytes) : m_bytes(std::move(inBytes)), m_file(new OggVorbis_File {}, close)
{
    // At the end of the bytes it gives fewer, at last 0, which the library takes as the end of the
    // file.
    const auto read = [](void* outBytes, size_t size, size_t count, void* source) {
        VorbisFile& self = *static_cast<VorbisFile*>(source);
        const size_t length = std::min(size * count, self.m_bytes.size() - self.m_position);
        std::copy_n(self.m_bytes.data() + self.m_position, length, static_cast<uint8_t*>(outBytes));
        self.m_position += length;
        return length / size;
    };
    const auto seek = [](void* source, ogg_int64_t offset, int whence) {
        VorbisFile& self = *static_cast<VorbisFile*>(source);
        const size_t origin = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? self.m_position : self.m_bytes.size();
        self.m_position = size_t(std::clamp<int64_t>(int64_t(origin) + offset, 0, int64_t(self.m_bytes.size())));
        return 0;
    };
    const auto tell = [](void* source) { return long(static_cast<VorbisFile*>(source)->m_position); };
    // The library keeps this pointer for its callbacks, so the object must stay at its address.
    // There is no close callback: m_bytes owns the memory.
    if (ov_open_callbacks(this, m_file.get(), nullptr, 0, {read, seek, nullptr, tell}) != 0)
        throw std::runtime_error("The sound is no Ogg Vorbis file.");
    const vorbis_info& info = *ov_info(m_file.get(), -1);
    if (info.channels > 2)
        throw std::runtime_error("The sound has more than two channels.");
    m_rate = int(info.rate);
    m_channels = info.channels;
    // An error comes as a negative number, which would turn into a huge size_t; it counts as no
    // frames.
    m_frameCount = size_t(std::max<ogg_int64_t>(ov_pcm_total(m_file.get(), -1), 0));
}

std::span<const int16_t> VorbisFile::From(size_t inFrame)
{
    // Frame 5000 lies in the piece that begins at 4096, so the span starts 904 frames into it.
    // inFrame must not exceed m_frameCount.
    const size_t first = inFrame - inFrame % PIECE_FRAMES;
    auto piece = std::ranges::find(m_pieces, first, &Piece::first);
    if (piece == m_pieces.end()) {
        // The piece decoded longest ago goes, even if it was just used: finding a piece doesn't
        // move it forward.
        if (m_pieces.size() == KEPT_PIECES)
            m_pieces.pop_back();
        piece = m_pieces.insert(m_pieces.begin(), decode(first));
    }
    return std::span(piece->values).subspan((inFrame - first) * size_t(m_channels));
}

VorbisFile::Piece VorbisFile::decode(size_t inFirst)
{
    // The last piece is shorter. All values start at zero, so whatever can't be decoded stays
    // silent.
    Piece piece {inFirst, std::vector<int16_t>(std::min(PIECE_FRAMES, m_frameCount - inFirst) * size_t(m_channels))};
    // Reading in order needs no seek, as the decoder already stands at the next piece.
    if (ov_pcm_tell(m_file.get()) != ogg_int64_t(inFirst) && ov_pcm_seek(m_file.get(), ogg_int64_t(inFirst)) != 0)
        return piece;
    // One ov_read may give less than asked for, counted in bytes, so it is repeated until the
    // piece is full.
    for (std::span rest = std::as_writable_bytes(std::span(piece.values)); !rest.empty();) {
        const long size =
            ov_read(m_file.get(), reinterpret_cast<char*>(rest.data()), int(rest.size()), 0, 2, 1, nullptr);
        if (size <= 0)
            break;
        rest = rest.subspan(size_t(size));
    }
    return piece;
}

}
