/*
 * Compresses and expands whole buffers with zlib. Each call sets up a stream, hands its cleanup to
 * a StreamEnd and lets runToEnd drive it into a growing buffer. Expansion is bounded by a limit,
 * compression is not.
 */
#include "Engine/Crypto/Zlib.h"

#include <zlib.h>

namespace Engine {

namespace {
// zlib reads the wrapping from the window argument: 15 is zlib, 15 + 16 gzip, 15 + 32 detects
// either when inflating, and -15 means none.
constexpr int LARGEST_WINDOW = 15;
constexpr int GZIP = 16;
constexpr int EITHER = 32;
constexpr int UNWRAPPED = -LARGEST_WINDOW;

// Runs the stream until it ends; `step` is deflate or inflate.
Bytes runToEnd(z_stream& ioStream, BytesView inData, int (*inStep)(z_stream*, int), size_t inExpected,
               size_t inLimit = SIZE_MAX)
{
    if (inData.size() > std::numeric_limits<uInt>::max())
        throw ZlibError("Too much data for one call");
    ioStream.next_in = const_cast<Bytef*>(inData.data());
    ioStream.avail_in = uInt(inData.size());
    Bytes result(std::clamp<size_t>(inExpected, 256, inLimit));
    int state = Z_OK;
    while (state == Z_OK) {
        // Must come before the growth: a full buffer at the limit can't grow, and the loop would
        // never end.
        if (ioStream.total_out == inLimit)
            throw ZlibError("The compressed data is too large");
        if (ioStream.total_out == result.size())
            result.resize(std::min(result.size() * 2, inLimit));
        ioStream.next_out = result.data() + ioStream.total_out;
        // The counter is a uInt, so a larger buffer is offered in portions.
        ioStream.avail_out =
            uInt(std::min<size_t>(result.size() - ioStream.total_out, std::numeric_limits<uInt>::max()));
        state = inStep(&ioStream, Z_FINISH);
        // Running out of room is no failure: the next pass doubles the buffer, say from 256 to
        // 512. With room left, the same state means that the input ended early, and the loop
        // stops.
        if (state == Z_BUF_ERROR && ioStream.avail_out == 0)
            state = Z_OK;
    }
    if (state != Z_STREAM_END)
        throw ZlibError(ioStream.msg ? ioStream.msg : "The compressed data is damaged or ends too early");
    result.resize(ioStream.total_out);
    return result;
}

// Create it only after a successful init. It then ends the stream even if runToEnd throws, and
// must not outlive the stream it refers to.
struct StreamEnd {
    ~StreamEnd() { end(&stream); }
    z_stream& stream;
    int (*end)(z_stream*);
};
}

namespace {

Bytes inflated(BytesView inPacked, int inWindow)
{
    z_stream stream {};
    if (inflateInit2(&stream, inWindow) != Z_OK)
        throw std::bad_alloc();
    const StreamEnd end {stream, inflateEnd};
    // Four times the packed size is just a first guess at the room.
    return runToEnd(stream, inPacked, inflate, inPacked.size() * 4, Zlib::LARGEST_INFLATED);
}

}

Bytes Zlib::Deflate(BytesView inPlain, Wrapping inWrapping)
{
    z_stream stream {};
    const int window = inWrapping == Wrapping::None ? UNWRAPPED
        : inWrapping == Wrapping::Gzip              ? LARGEST_WINDOW + GZIP
                                                    : LARGEST_WINDOW;
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, window, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    const StreamEnd end {stream, deflateEnd};
    // deflateBound needs the initialized stream; its bound normally lets one pass do.
    return runToEnd(stream, inPlain, deflate, deflateBound(&stream, inPlain.size()));
}

Bytes Zlib::Inflate(BytesView inPacked) { return inflated(inPacked, LARGEST_WINDOW + EITHER); }
Bytes Zlib::InflateUnwrapped(BytesView inPacked) { return inflated(inPacked, UNWRAPPED); }

uint32_t Zlib::Crc32(BytesView inBytes, uint32_t inBefore)
{
    // Crc32(b, Crc32(a)) equals the checksum of a followed by b.
    return uint32_t(crc32_z(inBefore, inBytes.data(), inBytes.size()));
}

}
