/*
 * Implements Rijndael with blocks and keys of 32 bytes, in CBC mode. The substitution tables are
 * computed at compile time from arithmetic on bytes. A Cipher expands the key once into 15 round
 * keys and then handles single blocks; the public functions chain these blocks and deal with the
 * padding. The two directions treat padding differently: for Decrypt to accept what Encrypt made,
 * the caller must have added PKCS7 padding to the plain data.
 */
#include "Engine/Crypto/Rijndael256.h"

#include "Engine/Crypto/CryptoError.h"

namespace Engine {

namespace {

constexpr int COLUMNS = 8;
constexpr int ROUNDS = 14;
// Used by both directions. These are the shifts for eight columns; AES with its four uses 0, 1, 2,
// 3.
constexpr int SHIFTS[] = {0, 1, 3, 4}; // of each row

using Block = std::array<uint8_t, Rijndael256::BLOCK_SIZE>;

// Doubles in the field of 256 elements, where addition is XOR. A bit pushed out at the top is
// folded back: 0x80 becomes 0x1B.
constexpr uint8_t twice(uint8_t inByte) { return uint8_t(inByte << 1 ^ (inByte & 0x80 ? 0x1B : 0)); }

// Adds up the doublings of inA that the bits of inB select: times 3 is inA ^ twice(inA).
constexpr uint8_t multiply(uint8_t inA, uint8_t inB)
{
    uint8_t product = 0;
    for (; inB; inB >>= 1, inA = twice(inA))
        product ^= inB & 1 ? inA : 0;
    return product;
}

struct Boxes {
    std::array<uint8_t, 256> forward {};
    std::array<uint8_t, 256> back {};
};

constexpr Boxes makeBoxes()
{
    Boxes boxes;
    uint8_t power = 1;
    uint8_t inverse = 1;
    // Repeated multiplication by 3 reaches each nonzero byte once before it returns to 1. As 3
    // times 0xF6 is 1, inverse remains the inverse of power throughout. The first pass has power 3
    // and inverse 0xF6, which gives forward[3] = 0x7B.
    do {
        power ^= twice(power);             // times 3
        inverse = multiply(inverse, 0xF6); // divided by 3
        const auto turned = [inverse](int bits) { return std::rotl(inverse, bits); };
        const uint8_t value = uint8_t(inverse ^ turned(1) ^ turned(2) ^ turned(3) ^ turned(4) ^ 0x63);
        boxes.forward[power] = value;
        boxes.back[value] = power;
    } while (power != 1);
    // Zero has no inverse and is not reached by the loop, so its entries are set by hand.
    boxes.forward[0] = 0x63;
    boxes.back[0x63] = 0;
    return boxes;
}
constexpr Boxes BOXES = makeBoxes();

class Cipher {
public:
    explicit Cipher(BytesView inKey)
    {
        if (inKey.size() != Rijndael256::BLOCK_SIZE)
            throw CryptoError("This cipher needs a key of 32 bytes");
        std::ranges::copy(inKey, m_keys[0].begin());
        uint8_t constant = 1;
        for (int round = 1; round <= ROUNDS; ++round, constant = twice(constant)) {
            const Block& last = m_keys[size_t(round) - 1];
            Block& next = m_keys[size_t(round)];
            for (size_t i = 0; i < next.size(); ++i) {
                // Each word of four bytes builds on the one before it. The first takes the last
                // word of the previous round key, rotated by one byte and substituted: byte 0 uses
                // last[29], byte 3 uses last[28].
                uint8_t mixed = i < 4 ? BOXES.forward[last[28 + (i + 1) % 4]] : next[i - 4];
                // The fifth word is substituted as well, but not rotated.
                if (i >= 16 && i < 20)
                    mixed = BOXES.forward[mixed];
                next[i] = last[i] ^ mixed ^ (i == 0 ? constant : 0);
            }
        }
    }

    Block Encrypt(Block inBlock) const
    {
        addKey(inBlock, 0);
        for (int round = 1; round <= ROUNDS; ++round) {
            Block shifted;
            for (int column = 0; column < COLUMNS; ++column) {
                // Substitutes and shifts in one step: row 2 of column 6 comes from column (6 + 3)
                // % 8 = 1.
                for (int row = 0; row < 4; ++row)
                    shifted[at(column, row)] = BOXES.forward[inBlock[at(column + SHIFTS[row], row)]];
            }
            // The last round leaves out the mixing, and Decrypt skips it for the same round.
            inBlock = round < ROUNDS ? mix(shifted, {2, 3, 1, 1}) : shifted;
            addKey(inBlock, round);
        }
        return inBlock;
    }

    Block Decrypt(Block inBlock) const
    {
        for (int round = ROUNDS; round > 0; --round) {
            addKey(inBlock, round);
            // Undoes the steps of Encrypt in reverse order. The factors 14, 11, 13, 9 invert 2, 3,
            // 1, 1. The result is a separate block, so the loop below can write into inBlock.
            const Block mixed = round < ROUNDS ? mix(inBlock, {14, 11, 13, 9}) : inBlock;
            for (int column = 0; column < COLUMNS; ++column) {
                for (int row = 0; row < 4; ++row)
                    inBlock[at(column + SHIFTS[row], row)] = BOXES.back[mixed[at(column, row)]];
            }
        }
        addKey(inBlock, 0);
        return inBlock;
    }

private:
    static size_t at(int inColumn, int inRow) { return size_t(inColumn % COLUMNS * 4 + inRow); }

    static Block mix(const Block& inBlock, std::array<uint8_t, 4> inFactors)
    {
        Block mixed {};
        for (int column = 0; column < COLUMNS; ++column) {
            for (int row = 0; row < 4; ++row) {
                for (int i = 0; i < 4; ++i)
                    mixed[at(column, row)] ^= multiply(inBlock[at(column, (row + i) % 4)], inFactors[size_t(i)]);
            }
        }
        return mixed;
    }

    void addKey(Block& ioBlock, int inRound) const
    {
        for (size_t i = 0; i < ioBlock.size(); ++i)
            ioBlock[i] ^= m_keys[size_t(inRound)][i];
    }

    std::array<Block, ROUNDS + 1> m_keys {};
};

// Takes at most 32 bytes and fills up with zeros. This pads the last plain block and also a short
// start value.
Block blockOf(BytesView inBytes)
{
    Block block {};
    std::ranges::copy(inBytes.first(std::min(inBytes.size(), block.size())), block.begin());
    return block;
}

Block combine(Block inA, const Block& inB)
{
    for (size_t i = 0; i < inA.size(); ++i)
        inA[i] ^= inB[i];
    return inA;
}

}

Bytes Rijndael256::Encrypt(BytesView inKey, BytesView inStart, BytesView inPlain)
{
    const Cipher cipher(inKey);
    Block last = blockOf(inStart);
    Bytes result;
    // 40 bytes give two blocks, 64 bytes in all; empty data gives an empty result.
    for (size_t i = 0; i < inPlain.size(); i += BLOCK_SIZE) {
        last = cipher.Encrypt(combine(blockOf(inPlain.subspan(i)), last));
        result.insert(result.end(), last.begin(), last.end());
    }
    return result;
}

Bytes Rijndael256::Decrypt(BytesView inKey, BytesView inStart, BytesView inCipher)
{
    const Cipher cipher(inKey);
    Block last = blockOf(inStart);
    Bytes result;
    for (size_t i = 0; i + BLOCK_SIZE <= inCipher.size(); i += BLOCK_SIZE) {
        const Block block = blockOf(inCipher.subspan(i));
        const Block plain = combine(cipher.Decrypt(block), last);
        result.insert(result.end(), plain.begin(), plain.end());
        // The chain runs over the encrypted blocks, not the plain ones.
        last = block;
    }
    const size_t padding = result.empty() ? 0 : result.back();
    // The range checks must precede the count: a padding of 1 to 32 means that at least one whole
    // block was decrypted, so the iterator stays inside the result. A block ending in five bytes
    // of 5 keeps 27.
    if (inCipher.size() % BLOCK_SIZE != 0 || padding == 0 || padding > BLOCK_SIZE
        || size_t(std::count(result.end() - ptrdiff_t(padding), result.end(), uint8_t(padding))) != padding)
        throw CryptoError("The data does not fit the key, or is damaged");
    result.resize(result.size() - padding);
    return result;
}

}
