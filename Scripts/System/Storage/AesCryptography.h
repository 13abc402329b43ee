#pragma once

#include "Engine/Storage/ByteStream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Opens encrypted answers of the server.
class AesCryptography {
public:
    // In bits, of the cipher whose key is a text of one's own.
    static constexpr int BlockSize = 256;
    static constexpr int KeySize = 256;

    AesCryptography();

    // Two digits a byte; an odd last one is left out. A pair that isn't hexadecimal is a CryptoError.
    Bytes hexToBin(std::string_view inHex) const;
    // As many bytes as went in: the plain ones, then zeros.
    Bytes DecryptFromBin(BytesView inData, BytesView inInitVector, BytesView inKey) const;
    static std::string AES_ECB_Decrypt(BytesView inData, std::string_view inKey);

    // With blocks of 256 bits, and without a key of one's own with the device's. Again as many bytes as went in.
    Bytes Decrypt(BytesView inData, std::string_view inInitVector, std::string_view inKey) const;
    Bytes Decrypt(BytesView inData) const { return Decrypt(inData, AesInitVector, AesKey); }
    Bytes Encrypt(BytesView inData) const;
    // The plain bytes alone, to be read piece by piece.
    std::unique_ptr<ByteStream> DecryptCryptoStreamFromBytes(BytesView inData, std::string_view inInitVector,
                                                             std::string_view inKey) const;

    std::string AesInitVector;
    std::string AesKey;
};

}
