/*
 * Signs data with a key and checks such signatures by computing the code anew and comparing the
 * texts.
 */
#include "Engine/Crypto/Hmac.h"

#include "Engine/Crypto/CryptoError.h"
#include "Engine/Crypto/Digest.h"

#include <openssl/crypto.h>
#include <openssl/hmac.h>

namespace Engine::Hmac {

std::string HexOf(std::string_view inKey, BytesView inData)
{
    std::array<uint8_t, 32> code {};
    if (!HMAC(EVP_sha256(), inKey.data(), int(inKey.size()), inData.data(), inData.size(), code.data(), nullptr))
        throw CryptoError("The data can't be signed");
    return ToHex(code);
}

bool Matches(std::string_view inKey, BytesView inData, std::string_view inHex)
{
    const std::string right = HexOf(inKey, inData);
    // The lengths must agree first, because CRYPTO_memcmp reads 64 characters from both. Capital
    // digits in inHex don't match, as ToHex writes small ones.
    return right.size() == inHex.size() && CRYPTO_memcmp(right.data(), inHex.data(), right.size()) == 0;
}

}
