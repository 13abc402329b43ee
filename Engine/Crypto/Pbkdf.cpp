/*
 * Derives keys from a password and salt, and draws random bytes from OpenSSL. PBKDF2 comes from
 * the library, while PBKDF1 is built here from repeated SHA-1.
 */
#include "Engine/Crypto/Pbkdf.h"

#include "Engine/Crypto/Digest.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace Engine {

Bytes Pbkdf::Second(std::string_view inPassword, BytesView inSalt, int inIterations, size_t inSize)
{
    Bytes key(inSize);
    if (!PKCS5_PBKDF2_HMAC_SHA1(inPassword.data(), int(inPassword.size()), inSalt.data(), int(inSalt.size()),
                                inIterations, int(inSize), key.data()))
        throw std::runtime_error("The key could not be derived");
    return key;
}

Bytes Pbkdf::First(std::string_view inPassword, BytesView inSalt, int inIterations, size_t inSize)
{
    Bytes start(AsBytes(inPassword).begin(), AsBytes(inPassword).end());
    start.insert(start.end(), inSalt.begin(), inSalt.end());
    auto value = Sha1::Of(start);
    if (inSize > value.size())
        throw std::invalid_argument("This derivation gives 20 bytes at most");
    // Starts at 1 because the digest of password and salt is already the first iteration: a count
    // of 3 hashes three times in all.
    for (int i = 1; i < inIterations; ++i)
        value = Sha1::Of(value);
    return {value.begin(), value.begin() + ptrdiff_t(inSize)};
}

Bytes RandomBytes(size_t inCount)
{
    Bytes bytes(inCount);
    // Compares with 1 because RAND_bytes can also report failure as -1, which would pass as true.
    if (RAND_bytes(bytes.data(), int(inCount)) != 1)
        throw std::runtime_error("There are no random bytes");
    return bytes;
}

}
