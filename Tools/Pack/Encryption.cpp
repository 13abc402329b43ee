/*
 * Keeps one random key in the output folder and encrypts bytes in memory with the stream class
 * that the game reads through.
 */
#include "Tools/Pack/Encryption.h"

#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Storage/Files.h"
#include "Scripts/System/Storage/SeekableAesStream.h"

namespace Pack {

std::string AssetKey(const Workplace& inPlace)
{
    // Checking and writing are one step under the lock, or two threads could each write a key of
    // their own.
    static std::mutex s_mutex;
    const std::scoped_lock lock(s_mutex);
    const std::filesystem::path file = inPlace.output / "asset_key";
    if (!IsWhole(file))
        Engine::Files::Write(file, Engine::ToHex(Engine::RandomBytes(16)));
    return Engine::Files::ReadText(file);
}

void Encrypt(Engine::Bytes& ioBytes, std::string_view inKey, std::string_view inFileName)
{
    // A key stream works both ways.
    Engine::Bytes encrypted(ioBytes.size());
    // The buffer above is sized first, because this move empties ioBytes.
    auto plain = std::make_unique<Engine::MemoryStream>(std::move(ioBytes));
    Morvek::SeekableAesStream(std::move(plain), inKey, Engine::AsBytes(inFileName)).Read(encrypted);
    ioBytes = std::move(encrypted);
}

}
