/*
 * Encrypts and decrypts through OpenSSL. The one-shot calls build a fresh context for a mode, key
 * and start value, run the data through it once and free it. An Aes object instead keeps one ECB
 * context for its key and encrypts blocks in place. With it a caller can build a counter mode:
 * number the blocks, encrypt them, then XOR them into the data, which serves both directions.
 */
#include "Engine/Crypto/Aes.h"

#include "Engine/Crypto/CryptoError.h"

#include <openssl/evp.h>

namespace Engine {

namespace {

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

void require(bool inIsWell, const char* inText)
{
    if (!inIsWell)
        throw CryptoError(inText);
}

const EVP_CIPHER* cipherOf(Aes::Mode inMode, size_t inKeySize)
{
    using Maker = const EVP_CIPHER* (*)();
    // The rows follow the order of Mode, so the two must change together.
    static constexpr Maker MAKERS[3][3] = {{EVP_aes_128_ecb, EVP_aes_192_ecb, EVP_aes_256_ecb},
                                           {EVP_aes_128_cbc, EVP_aes_192_cbc, EVP_aes_256_cbc},
                                           {EVP_aes_128_ctr, EVP_aes_192_ctr, EVP_aes_256_ctr}};
    // Must come before the lookup: 24 bytes give column 24 / 8 - 2 = 1, but 8 bytes would wrap
    // around to a huge index.
    require(inKeySize == 16 || inKeySize == 24 || inKeySize == 32, "An AES key has 16, 24 or 32 bytes");
    return MAKERS[int(inMode)][inKeySize / 8 - 2]();
}

Context makeContext(Aes::Mode inMode, BytesView inKey, BytesView inStart, Aes::Padding inPadding, bool inEncrypts)
{
    require(inMode == Aes::Mode::Ecb || inStart.size() == Aes::BLOCK_SIZE, "An AES start value has 16 bytes");
    Context context(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    const uint8_t* const start = inMode == Aes::Mode::Ecb ? nullptr : inStart.data();
    require(EVP_CipherInit_ex(context.get(), cipherOf(inMode, inKey.size()), nullptr, inKey.data(), start, inEncrypts),
            "AES could not be set up");
    // With padding off, ECB and CBC data must come in whole blocks, or the final call in cipher
    // fails.
    EVP_CIPHER_CTX_set_padding(context.get(), inPadding == Aes::Padding::Pkcs7);
    return context;
}

Bytes cipher(const Context& inContext, BytesView inData)
{
    // Keeps both the length and the sum size + rest within an int.
    require(inData.size() <= size_t(std::numeric_limits<int>::max()) - Aes::BLOCK_SIZE, "Too much data for one call");
    // Padding adds up to one block: 20 bytes become 32, of which the update writes 16 and the
    // final call 16 behind them.
    Bytes result(inData.size() + Aes::BLOCK_SIZE);
    int size = 0;
    int rest = 0;
    require(EVP_CipherUpdate(inContext.get(), result.data(), &size, inData.data(), int(inData.size()))
                && EVP_CipherFinal_ex(inContext.get(), result.data() + size, &rest),
            "The data does not fit the key, or is damaged");
    result.resize(size_t(size + rest));
    return result;
}

}

Bytes Aes::Encrypt(Mode inMode, BytesView inKey, BytesView inStart, BytesView inPlain, Padding inPadding)
{
    return cipher(makeContext(inMode, inKey, inStart, inPadding, true), inPlain);
}

Bytes Aes::Decrypt(Mode inMode, BytesView inKey, BytesView inStart, BytesView inCipher, Padding inPadding)
{
    return cipher(makeContext(inMode, inKey, inStart, inPadding, false), inCipher);
}

// The shared pointer takes over the deleter, so the context is freed correctly although its type
// is void here. Copies of an Aes share it.
Aes::Aes(BytesView inKey) : m_context(makeContext(Mode::Ecb, inKey, {}, Padding::None, true)) { }

void Aes::EncryptBlocks(std::span<uint8_t> ioBlocks) const
{
    // A partial block would stay buffered in the context and shift the output of the next call.
    require(ioBlocks.size() % BLOCK_SIZE == 0, "Only whole blocks can be encrypted");
    int size = 0;
    require(EVP_EncryptUpdate(static_cast<EVP_CIPHER_CTX*>(m_context.get()), ioBlocks.data(), &size, ioBlocks.data(),
                              int(ioBlocks.size())),
            "The blocks could not be encrypted");
}

void Aes::NumberBlocks(std::span<uint8_t> outBlocks, int64_t inFirstNumber)
{
    std::ranges::fill(outBlocks, uint8_t(0));
    // From number 5, 32 bytes become one block starting with 05 and one starting with 06. A tail
    // shorter than a block stays zero.
    for (size_t block = 0; block + BLOCK_SIZE <= outBlocks.size(); block += BLOCK_SIZE, ++inFirstNumber)
        std::memcpy(&outBlocks[block], &inFirstNumber, sizeof inFirstNumber);
}

void Aes::Xor(std::span<uint8_t> ioBytes, BytesView inKeyStream)
{
    require(ioBytes.size() == inKeyStream.size(), "The key stream has another length than the bytes");
    size_t i = 0;
    // Takes eight bytes at a time, then the rest singly: 20 bytes are two words and four bytes.
    // Copying with memcpy allows any alignment.
    for (uint64_t word, key; i + sizeof word <= ioBytes.size(); i += sizeof word) {
        std::memcpy(&word, &ioBytes[i], sizeof word);
        std::memcpy(&key, &inKeyStream[i], sizeof key);
        word ^= key;
        std::memcpy(&ioBytes[i], &word, sizeof word);
    }
    for (; i < ioBytes.size(); ++i)
        ioBytes[i] ^= inKeyStream[i];
}

}
