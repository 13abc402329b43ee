/*
 * Checks the reading side of three encrypted formats against data that the tests encrypt
 * themselves. The seekable stream must give the same bytes wherever a read starts, the master data
 * payload must either open or hand back the error, and the battle record must open in one piece or
 * as a stream. Since padding is treated differently from one to the other, the expected lengths
 * matter as much as the contents.
 */
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/CryptoError.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/System/Storage/AesCryptography.h"
#include "Scripts/System/Storage/MorvekRequestUtils.h"
#include "Scripts/System/Storage/SeekableAesStream.h"

namespace Morvek {
namespace {

// As the packer writes it: each byte combined with the encryption of its block's number.
Bytes encryptPlainly(const Bytes& inPlain, std::string_view inPassword, BytesView inSalt)
{
    const Bytes key = Pbkdf::First(inPassword, inSalt, 100, 16);
    Bytes result = inPlain;
    for (size_t i = 0; i < result.size(); ++i) {
        Bytes block(16);
        // Blocks count from 1, and the number fills the first 8 bytes of an otherwise zero block.
        // Byte 17 lies in block 2 and is combined with byte 1 of that block's encryption, so a
        // byte depends on its position but not on its neighbours, which makes seeking possible.
        const uint64_t number = i / 16 + 1;
        std::memcpy(block.data(), &number, sizeof number);
        result[i] ^= Aes::Encrypt(Aes::Mode::Ecb, key, {}, block, Aes::Padding::None)[i % 16];
    }
    return result;
}

TEST(SeekableAesStream, GivesTheSameBytesInAnyOrder)
{
    Stage stage;
    const Bytes plain = RandomBytes(10'000);
    const auto path = PersistentFolder::Path() / "bundle";
    Files::Write(path, encryptPlainly(plain, "password", AsBytes("bundle")));
    SeekableAesStream stream(std::make_unique<FileStream>(path), "password", AsBytes("bundle"));
    EXPECT_EQ(stream.Length(), 10'000);
    EXPECT_FALSE(stream.CanWrite());

    // Chosen for their edges: inside one block, backwards and across a block's border, the whole
    // file, past the end (9'990 with 50 gives 10), across 4'096, one exact block, and nothing at
    // all.
    const std::pair<int64_t, size_t> reads[] {{17, 1},        {10, 20}, {0, 10'000}, {9'990, 50},
                                              {4'095, 4'100}, {16, 16}, {5, 0}};
    for (const auto& [position, count] : reads) {
        // Four spare bytes on either side of the target, filled with 0xEE, show whether a read
        // writes beyond what it reports.
        Bytes buffer(count + 8, 0xEE);
        stream.SetPosition(position);
        const size_t got = stream.Read(std::span(buffer).subspan(4, count));
        ASSERT_EQ(got, std::min(count, plain.size() - size_t(position)));
        EXPECT_TRUE(std::equal(buffer.begin() + 4, buffer.begin() + 4 + ptrdiff_t(got), plain.begin() + position));
        EXPECT_TRUE(std::all_of(buffer.begin() + 4 + ptrdiff_t(got), buffer.end(), [](uint8_t b) { return b == 0xEE; }))
            << "what was not read stays as it was";
    }
    using enum ByteStream::Origin;
    EXPECT_EQ(stream.Seek(-10, End), 9'990);
    EXPECT_EQ(stream.Seek(3, Current), 9'993);
    EXPECT_THROW(stream.Seek(-1, Begin), std::out_of_range);
}

TEST(MasterDataPayload, OpensOrTellsWhyNot)
{
    // Encrypted first and deflated afterwards, so opening must undo the two in reverse order.
    const Bytes cipher = Aes::Encrypt(Aes::Mode::Ecb, AsBytes(MorvekConf::MasterDataKey()), {}, AsBytes("{\"城\":1}"));
    DataOperationResult<std::string> result;
    EXPECT_TRUE(MorvekRequestUtils::DecompressAndDecryptResponseSafe(Zlib::Deflate(cipher), result));
    EXPECT_EQ(result.Data, "{\"城\":1}");

    // The result object is reused, so a failure also has to empty the text of the success before.
    // This input is no zlib data; the 17 bytes below inflate, but are no whole number of 16-byte
    // blocks.
    EXPECT_FALSE(MorvekRequestUtils::DecompressAndDecryptResponseSafe(AsBytes("<html>"), result));
    EXPECT_EQ(result.Data, "");
    EXPECT_THROW(std::rethrow_exception(result.Exception), ZlibError);
    EXPECT_FALSE(MorvekRequestUtils::DecompressAndDecryptResponseSafe(Zlib::Deflate(Bytes(17)), result));
    EXPECT_THROW(std::rethrow_exception(result.Exception), CryptoError);
}

TEST(AesCryptography, OpensTheBattleRecord)
{
    const AesCryptography aes;
    EXPECT_EQ(aes.hexToBin("0aFF"), (Bytes {10, 255}));
    // Digits are taken in pairs: "ab" gives 171, and the odd "c" at the end is dropped without an
    // error, unlike a character that is no hex digit.
    EXPECT_EQ(aes.hexToBin("abc"), (Bytes {171}));
    EXPECT_THROW(aes.hexToBin("0x"), CryptoError);

    const Bytes key = RandomBytes(16);
    const Bytes start = RandomBytes(16);
    const Bytes plain = RandomBytes(20);
    const Bytes opened = aes.DecryptFromBin(Aes::Encrypt(Aes::Mode::Cbc, key, start, plain), start, key);
    // Whole blocks come back: 20 bytes take up 32, and the 12 at the end are zeros that the caller
    // has to cut off.
    ASSERT_EQ(opened.size(), 32u);
    EXPECT_TRUE(std::equal(plain.begin(), plain.end(), opened.begin()));
    EXPECT_EQ(std::count(opened.begin() + 20, opened.end(), 0), 12);

    Bytes padded = plain;
    // Twelve bytes of value 12 are PKCS#7 padding for 20 bytes. The stream removes it, so after 7
    // bytes the second read gives 13, though there is room for 25.
    padded.resize(32, 12);
    const auto stream = aes.DecryptCryptoStreamFromBytes(aes.Encrypt(padded), aes.AesInitVector, aes.AesKey);
    Bytes read(32);
    EXPECT_EQ(stream->Read(std::span(read).first(7)), 7u);
    EXPECT_EQ(stream->Read(std::span(read).subspan(7)), 13u);
    read.resize(20);
    EXPECT_EQ(read, plain);
}

}
}
