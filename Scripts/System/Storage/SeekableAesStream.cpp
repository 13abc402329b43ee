/*
 * Encrypts and decrypts a stream by XOR with a key stream that depends only on the key and the
 * byte position. Read and Write therefore share applyKeyStream, and a seek needs no preparation.
 * The base stream holds the position; nothing about it is stored here.
 */
#include "Scripts/System/Storage/SeekableAesStream.h"

#include "Engine/Crypto/Pbkdf.h"

namespace Morvek {

namespace {

constexpr int ITERATIONS = 100;
constexpr size_t KEY_SIZE = 16;
constexpr size_t CHUNK_SIZE = 4096; // whole blocks

// Key stream for the bytes from a position on. Each block of it is the encryption of its number, counted from 1.
using Chunk = std::array<uint8_t, CHUNK_SIZE>;
std::span<uint8_t> makeKeyStream(const Aes& inAes, int64_t inPosition, size_t inCount, Chunk& outChunk)
{
    // Position 20 with 30 bytes gives start 4 and size 48, three blocks numbered from 2. The first
    // 4 bytes are skipped and 30 returned.
    const size_t start = size_t(inPosition) % Aes::BLOCK_SIZE;
    const size_t size =
        std::min(CHUNK_SIZE, (start + inCount + Aes::BLOCK_SIZE - 1) / Aes::BLOCK_SIZE * Aes::BLOCK_SIZE);
    const std::span<uint8_t> stream(outChunk.data(), size);
    Aes::NumberBlocks(stream, inPosition / int64_t(Aes::BLOCK_SIZE) + 1);
    inAes.EncryptBlocks(stream);
    return stream.subspan(start, std::min(inCount, size - start));
}

}

SeekableAesStream::SeekableAesStream(std::unique_ptr<ByteStream> inBaseStream, std::string_view inPassword,
                                     BytesView inSalt)
    : m_baseStream(std::move(inBaseStream)), m_aes(Pbkdf::First(inPassword, inSalt, ITERATIONS, KEY_SIZE))
{
}

void SeekableAesStream::applyKeyStream(std::span<uint8_t> ioBytes, int64_t inPosition) const
{
    Chunk chunk;
    while (!ioBytes.empty()) {
        // May cover less than is left, at most one chunk, so the loop goes on from where it ended.
        const std::span<uint8_t> stream = makeKeyStream(m_aes, inPosition, ioBytes.size(), chunk);
        Aes::Xor(ioBytes.first(stream.size()), stream);
        ioBytes = ioBytes.subspan(stream.size());
        inPosition += int64_t(stream.size());
    }
}

size_t SeekableAesStream::Read(std::span<uint8_t> outBuffer)
{
    // Taken before reading, which moves it on. Only the bytes really read are decrypted.
    const int64_t position = Position();
    const size_t count = m_baseStream->Read(outBuffer);
    applyKeyStream(outBuffer.first(count), position);
    return count;
}

void SeekableAesStream::Write(BytesView inBytes)
{
    // Encrypted in a copy, since the caller's bytes are read-only.
    Bytes encrypted(inBytes.begin(), inBytes.end());
    applyKeyStream(encrypted, Position());
    m_baseStream->Write(encrypted);
}

}
