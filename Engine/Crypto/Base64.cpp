/*
 * Turns bytes into Base64 text and back with OpenSSL's block functions, correcting the lengths
 * these report.
 */
#include "Engine/Crypto/Base64.h"

#include "Engine/Crypto/CryptoError.h"

#include <openssl/evp.h>

namespace Engine {

std::string Base64::Encode(BytesView inBytes)
{
    // The library ends the text with a NUL of its own.
    std::string text((inBytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(size_t(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), inBytes.data(), int(inBytes.size()))));
    return text;
}

Bytes Base64::Decode(std::string_view inText)
{
    // Counts from the first "=" to the end, or 0 without one. The library decodes padding as zero
    // bytes, so "TWE=" gives three bytes and the last is cut off below.
    const size_t padding = inText.size() - std::min(inText.find('='), inText.size());
    Bytes bytes(inText.size() / 4 * 3);
    // Returns -1 for a bad text and a smaller size if it skipped white space; the comparison of
    // sizes refuses both.
    const int size = EVP_DecodeBlock(bytes.data(), AsBytes(inText).data(), int(inText.size()));
    if (inText.size() % 4 != 0 || padding > 2 || !inText.ends_with(std::string_view("==").substr(0, padding))
        || size_t(size) != bytes.size())
        throw CryptoError("The text is not Base64");
    bytes.resize(bytes.size() - padding);
    return bytes;
}

}
