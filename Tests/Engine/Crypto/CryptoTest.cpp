/*
 * Checks ciphers, digests, key derivation, Base64 and Zlib in three ways: against known results,
 * by packing and unpacking random data, and with damaged input that must throw. The known results
 * tie the code to the standards; the round trips alone would also pass if both directions shared a
 * mistake.
 */
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Base64.h"
#include "Engine/Crypto/CryptoError.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Crypto/Rijndael256.h"
#include "Engine/Crypto/Zlib.h"

namespace Engine {
namespace {

// Vectors from FIPS 197, SP 800-38A, RFC 6070 and RFC 1321.
TEST(Crypto, GivesThePublishedResults)
{
    const Bytes key = FromHex("2b7e151628aed2a6abf7158809cf4f3c");
    const Bytes plain = FromHex("6bc1bee22e409f96e93d7e117393172a");
    const Bytes start = FromHex("000102030405060708090a0b0c0d0e0f");
    const Bytes counter = FromHex("f0f1f2f3f4f5f6f7f8f9fafbfcfdfeff");
    // The plain text is exactly one block. With padding a second block would follow and the
    // results would be longer than the published ones.
    const auto none = Aes::Padding::None;
    EXPECT_EQ(ToHex(Aes::Encrypt(Aes::Mode::Ecb, key, {}, plain, none)), "3ad77bb40d7a3660a89ecaf32466ef97");
    EXPECT_EQ(ToHex(Aes::Encrypt(Aes::Mode::Cbc, key, start, plain, none)), "7649abac8119b246cee98e9b12e9197d");
    EXPECT_EQ(ToHex(Aes::Encrypt(Aes::Mode::Ctr, key, counter, plain)), "874d6191b620e3261bef6864990db6ce");
    EXPECT_EQ(ToHex(Pbkdf::Second("password", AsBytes("salt"), 2, 20)), "ea600e44311f192490414fa62d3027f05da0c066");
    // Two rounds of this derivation are the digest of the digest of password and salt joined, here
    // "pass" and "word". 16 bytes are 32 hex digits.
    EXPECT_EQ(ToHex(Pbkdf::First("pass", AsBytes("word"), 2, 16)),
              ToHex(Sha1::Of(Sha1::Of(AsBytes("password")))).substr(0, 32));
    EXPECT_EQ(ToHex(Rijndael256::Encrypt(FromHex("2b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfe"),
                                         Bytes(32),
                                         FromHex("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8"))),
              "a49406115dfb30a40418aafa4869b7c6a886ff31602a7dd19c889dc64f7e4e7a");
    EXPECT_EQ(Md5::HexOf(AsBytes("abc")), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(Sha256::HexOf(AsBytes("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(Zlib::Crc32(AsBytes("123456789")), 0xCBF43926u);
}

TEST(Crypto, GivesBackWhatWasPacked)
{
    const Bytes key = RandomBytes(32);
    const Bytes start = RandomBytes(16);
    // The sizes lie on and around the edge of a 16-byte block, plus nothing at all and a long
    // text.
    for (const size_t size : {0, 1, 15, 16, 17, 100'000}) {
        const Bytes plain = RandomBytes(size);
        EXPECT_EQ(Aes::Decrypt(Aes::Mode::Cbc, key, start, Aes::Encrypt(Aes::Mode::Cbc, key, start, plain)), plain);
        Bytes padded = plain;
        // Rijndael256 has blocks of 32 bytes and leaves the padding to the caller when encrypting,
        // but removes it when decrypting. 17 bytes get 15 bytes of value 15; a size that already
        // fits, such as 0, gets a whole block of 32.
        padded.resize(size / 32 * 32 + 32, uint8_t(32 - size % 32));
        if (size < 100)
            EXPECT_EQ(Rijndael256::Decrypt(key, key, Rijndael256::Encrypt(key, key, padded)), plain);
        EXPECT_EQ(Base64::Decode(Base64::Encode(plain)), plain);
        EXPECT_EQ(Zlib::Inflate(Zlib::Deflate(plain)), plain);
        EXPECT_EQ(Zlib::Inflate(Zlib::Deflate(plain, Zlib::Wrapping::Gzip)), plain);
    }
    // Equal bytes pack to a tiny fraction, so the output has to grow far beyond the size of the
    // input.
    EXPECT_EQ(Zlib::Inflate(Zlib::Deflate(Bytes(5'000'000))), Bytes(5'000'000));
}

TEST(Crypto, RefusesDamagedData)
{
    const Bytes key(16);
    Bytes packed = Zlib::Deflate(AsBytes("some text that is packed"));
    // This takes a byte of the checksum at the end. The text itself is complete, and yet it must
    // be refused.
    packed.pop_back();
    EXPECT_THROW(Zlib::Inflate(packed), ZlibError);
    EXPECT_THROW(Zlib::Inflate(AsBytes("<html>")), ZlibError);
    EXPECT_THROW(Zlib::Inflate({}), ZlibError);
    // One byte above the limit, which keeps a small input from filling the memory.
    EXPECT_THROW(Zlib::Inflate(Zlib::Deflate(Bytes(Zlib::LARGEST_INFLATED + 1))), ZlibError);
    // 17 bytes are not a whole number of blocks.
    EXPECT_THROW(Aes::Decrypt(Aes::Mode::Ecb, key, {}, Bytes(17)), CryptoError);
    EXPECT_THROW(Aes::Decrypt(Aes::Mode::Ecb, key, {}, Bytes(16)), CryptoError) << "no padding inside";
    // In turn: a length that is no multiple of four, too many padding signs, a letter after the
    // padding, and signs outside the alphabet.
    for (const char* text : {"abc", "a===", "ab=c", "????"})
        EXPECT_THROW(Base64::Decode(text), CryptoError) << text;
}

}
}
