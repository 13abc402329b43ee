/*
 * Reads 8 MiB through SeekableAesStream, encrypts the same buffer with OpenSSL's AES-128-CTR, and
 * keeps the best time of each over all rounds.
 */
#include "Bench/SecondsOf.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Storage/ByteStream.h"
#include "Scripts/System/Storage/SeekableAesStream.h"

#include <openssl/evp.h>

// An encrypted bundle must open at least half as fast as the library's own counter mode runs over the same bytes.

namespace Morvek {
namespace {

constexpr size_t SIZE = 8 << 20;

// Supplies no data: Read moves the position and leaves the buffer as it was, so the measured time
// holds no copying from a source.
class MemoryStream final : public ByteStream {
public:
    int64_t Length() const override { return SIZE; }
    int64_t Position() const override { return m_position; }
    void SetPosition(int64_t inPosition) override { m_position = inPosition; }
    size_t Read(std::span<uint8_t> outBuffer) override
    {
        m_position += int64_t(outBuffer.size());
        return outBuffer.size();
    }
    void Close() override { }

private:
    int64_t m_position = 0;
};

void ReadEncryptedBundle(benchmark::State& ioState)
{
    SeekableAesStream stream(std::make_unique<MemoryStream>(), "password", AsBytes("bundle"));
    Bytes buffer = RandomBytes(SIZE);
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> counter(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    // Both temporaries live until the call ends, and the context keeps its own copy of key and
    // counter.
    EVP_EncryptInit_ex(counter.get(), EVP_aes_128_ctr(), nullptr, RandomBytes(16).data(), RandomBytes(16).data());
    int count = 0;
    double own = 1e9;
    double library = 1e9;
    for (auto _ : ioState) {
        // Without this the second round would start where the first one ended, at Length().
        stream.SetPosition(0);
        own = std::min(own, SecondsOf([&] { stream.Read(buffer); }));
        library = std::min(library, SecondsOf([&] {
                               EVP_EncryptUpdate(counter.get(), buffer.data(), &count, buffer.data(), int(SIZE));
                           }));
    }
    // The library's time over ours: 2 ms against 4 ms gives 0.5, the least that is wanted.
    ioState.counters["speed_to_library"] = library / own;
    ioState.SetBytesProcessed(ioState.iterations() * int64_t(SIZE));
}
BENCHMARK(ReadEncryptedBundle)->Unit(benchmark::kMillisecond);

}
}
