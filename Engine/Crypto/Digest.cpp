/*
 * Makes MD5, SHA-1 and SHA-256 digests with OpenSSL and converts between bytes and hexadecimal
 * text. Data in memory is digested in one call, while a stream goes through a context piece by
 * piece; the text forms all end in ToHex.
 */
#include "Engine/Crypto/Digest.h"

#include "Engine/Crypto/CryptoError.h"
#include "Engine/Storage/ByteStream.h"

#include <openssl/evp.h>

namespace Engine {

namespace {

void check(int inSuccess)
{
    if (!inSuccess)
        throw std::runtime_error("The digest could not be made");
}

// Size must be the digest length of inKind, since OpenSSL writes that many bytes into the array
// without knowing its size.
template<size_t Size>
std::array<uint8_t, Size> digest(const EVP_MD* inKind, BytesView inBytes)
{
    std::array<uint8_t, Size> result {};
    check(EVP_Digest(inBytes.data(), inBytes.size(), result.data(), nullptr, inKind, nullptr));
    return result;
}

}

std::array<uint8_t, 16> Md5::Of(BytesView inBytes) { return digest<16>(EVP_md5(), inBytes); }
std::string Md5::HexOf(BytesView inBytes) { return ToHex(Of(inBytes)); }

std::string Md5::HexOf(ByteStream& inStream)
{
    const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> context(EVP_MD_CTX_new(), &EVP_MD_CTX_free);
    check(EVP_DigestInit_ex(context.get(), EVP_md5(), nullptr));
    Bytes piece(64 * 1024);
    // A read of 0 bytes ends the loop. Only the bytes just read are added, as a short read leaves
    // older data behind them in the buffer.
    while (const size_t size = inStream.Read(piece))
        check(EVP_DigestUpdate(context.get(), piece.data(), size));
    std::array<uint8_t, 16> result {};
    check(EVP_DigestFinal_ex(context.get(), result.data(), nullptr));
    return ToHex(result);
}

std::array<uint8_t, 20> Sha1::Of(BytesView inBytes) { return digest<20>(EVP_sha1(), inBytes); }
std::array<uint8_t, 32> Sha256::Of(BytesView inBytes) { return digest<32>(EVP_sha256(), inBytes); }
std::string Sha256::HexOf(BytesView inBytes) { return ToHex(Of(inBytes)); }

std::string ToHex(BytesView inBytes)
{
    constexpr std::string_view DIGITS = "0123456789abcdef";
    std::string text;
    text.reserve(inBytes.size() * 2);
    for (const uint8_t byte : inBytes) {
        text += DIGITS[byte >> 4];
        text += DIGITS[byte & 15];
    }
    return text;
}

Bytes FromHex(std::string_view inText)
{
    Bytes bytes(inText.size() / 2);
    for (size_t i = 0; i < bytes.size(); ++i) {
        const char* const end = inText.data() + i * 2 + 2;
        // Both characters must be used up: "4g" stops after the 4 and is refused. Capital digits
        // are accepted too, and two digits reach 255 at most, so a byte can't overflow.
        if (std::from_chars(end - 2, end, bytes[i], 16).ptr != end)
            throw CryptoError("The text is not hexadecimal");
    }
    return bytes;
}

}
