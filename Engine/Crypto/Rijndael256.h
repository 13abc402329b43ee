#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// The cipher behind AES with blocks of 256 bits, which the standard left out. Key and start value have 32 bytes.
class Rijndael256 {
public:
    static constexpr size_t BLOCK_SIZE = 32;

    // In CBC mode. The data is filled up with zeros to whole blocks.
    static Bytes Encrypt(BytesView inKey, BytesView inStart, BytesView inPlain);
    // Removes PKCS7 padding; data without it is a CryptoError.
    static Bytes Decrypt(BytesView inKey, BytesView inStart, BytesView inCipher);
};

}
