#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// The size of the key, 16, 24 or 32 bytes, chooses AES-128, 192 or 256. Failures are CryptoErrors.
class Aes {
public:
    enum class Mode { Ecb, Cbc, Ctr };
    enum class Padding { None, Pkcs7 };
    static constexpr size_t BLOCK_SIZE = 16;

    // ECB needs no start value; CTR takes no padding.
    static Bytes Encrypt(Mode inMode, BytesView inKey, BytesView inStart, BytesView inPlain,
                         Padding inPadding = Padding::Pkcs7);
    static Bytes Decrypt(Mode inMode, BytesView inKey, BytesView inStart, BytesView inCipher,
                         Padding inPadding = Padding::Pkcs7);

    // One key for many calls: encrypts whole blocks in place, each by itself.
    explicit Aes(BytesView inKey);
    void EncryptBlocks(std::span<uint8_t> ioBlocks) const;

    // For making and using a key stream. Each block gets its number, lowest byte first, and zeros behind it.
    static void NumberBlocks(std::span<uint8_t> outBlocks, int64_t inFirstNumber);
    static void Xor(std::span<uint8_t> ioBytes, BytesView inKeyStream); // of the same length

private:
    std::shared_ptr<void> m_context;
};

}
