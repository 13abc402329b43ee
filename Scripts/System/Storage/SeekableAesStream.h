#pragma once

#include "Engine/Crypto/Aes.h"
#include "Engine/Storage/ByteStream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Decrypts another stream while it is read, at any position: each block is combined with the encryption of its own
// number. Writing encrypts in the same way.
class SeekableAesStream final : public ByteStream {
public:
    SeekableAesStream(std::unique_ptr<ByteStream> inBaseStream, std::string_view inPassword, BytesView inSalt);

    bool CanRead() const override { return m_baseStream->CanRead(); }
    bool CanSeek() const override { return m_baseStream->CanSeek(); }
    bool CanWrite() const override { return m_baseStream->CanWrite(); }
    int64_t Length() const override { return m_baseStream->Length(); }
    void SetLength(int64_t inLength) override { m_baseStream->SetLength(inLength); }
    int64_t Position() const override { return m_baseStream->Position(); }
    void SetPosition(int64_t inPosition) override { m_baseStream->SetPosition(inPosition); }
    size_t Read(std::span<uint8_t> outBuffer) override;
    void Write(BytesView inBytes) override;
    void Flush() override { m_baseStream->Flush(); }
    void Close() override { m_baseStream->Close(); }

private:
    void applyKeyStream(std::span<uint8_t> ioBytes, int64_t inPosition) const;

    std::unique_ptr<ByteStream> m_baseStream;
    Aes m_aes;
};

}
