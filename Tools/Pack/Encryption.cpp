#include "Tools/Pack/Encryption.h"

#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Common/Storage/SeekableAesStream.h"

#include <random>

namespace Pack {

namespace {

// The bytes themselves as a stream, read only by what decrypts them: a key stream works both ways.
class MemoryStream final : public Engine::ByteStream {
public:
    explicit MemoryStream(Engine::Bytes& inBytes) : m_bytes(inBytes) { }
    int64_t Length() const override { return int64_t(m_bytes.size()); }
    int64_t Position() const override { return m_position; }
    void SetPosition(int64_t inPosition) override { m_position = inPosition; }
    size_t Read(std::span<uint8_t> outBuffer) override
    {
        const size_t count = std::min(outBuffer.size(), m_bytes.size() - size_t(m_position));
        std::copy_n(m_bytes.begin() + m_position, count, outBuffer.begin());
        m_position += int64_t(count);
        return count;
    }
    void Close() override { }

private:
    Engine::Bytes& m_bytes;
    int64_t m_position = 0;
};

}

std::string AssetKey(const Workplace& inPlace)
{
    static std::mutex s_mutex;
    const std::scoped_lock lock(s_mutex);
    const std::filesystem::path file = inPlace.output / "asset_key";
    if (!Engine::Files::Exists(file)) {
        std::random_device random;
        Engine::Bytes key(16);
        std::ranges::generate(key, [&random] { return uint8_t(random()); });
        Engine::Files::Write(file, Engine::ToHex(key));
    }
    return Engine::Files::ReadText(file);
}

void Encrypt(Engine::Bytes& ioBytes, std::string_view inKey, std::string_view inFileName)
{
    Engine::Bytes encrypted(ioBytes.size());
    Morvek::SeekableAesStream(std::make_unique<MemoryStream>(ioBytes), inKey, Engine::AsBytes(inFileName))
        .Read(encrypted);
    ioBytes = std::move(encrypted);
}

}
