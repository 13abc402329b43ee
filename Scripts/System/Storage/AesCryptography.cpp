#include "Scripts/System/Storage/AesCryptography.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Rijndael256.h"
#include "Scripts/Base/MorvekConf.h"

namespace Morvek {

AesCryptography::AesCryptography() : AesInitVector(MorvekConf::DeviceInitVector()), AesKey(MorvekConf::DeviceKey()) { }

Bytes AesCryptography::hexToBin(std::string_view inHex) const { return FromHex(inHex); }

Bytes AesCryptography::DecryptFromBin(BytesView inData, BytesView inInitVector, BytesView inKey) const
{
    Bytes plain = Aes::Decrypt(Aes::Mode::Cbc, inKey, inInitVector, inData);
    plain.resize(inData.size());
    return plain;
}

std::string AesCryptography::AES_ECB_Decrypt(BytesView inData, std::string_view inKey)
{
    return std::string(AsText(Aes::Decrypt(Aes::Mode::Ecb, AsBytes(inKey), {}, inData)));
}

Bytes AesCryptography::Decrypt(BytesView inData, std::string_view inInitVector, std::string_view inKey) const
{
    Bytes plain = Rijndael256::Decrypt(AsBytes(inKey), AsBytes(inInitVector), inData);
    plain.resize(inData.size());
    return plain;
}

std::unique_ptr<ByteStream> AesCryptography::DecryptCryptoStreamFromBytes(BytesView inData,
                                                                          std::string_view inInitVector,
                                                                          std::string_view inKey) const
{
    return std::make_unique<MemoryStream>(Rijndael256::Decrypt(AsBytes(inKey), AsBytes(inInitVector), inData));
}

Bytes AesCryptography::Encrypt(BytesView inData) const
{
    return Rijndael256::Encrypt(AsBytes(AesKey), AsBytes(AesInitVector), inData);
}

}
