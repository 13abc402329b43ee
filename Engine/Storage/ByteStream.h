#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// Bytes that are read, and perhaps written, at any position. Failures are FileErrors.
class ByteStream {
public:
    enum class Origin { Begin, Current, End };

    virtual ~ByteStream() = default;

    virtual bool CanRead() const { return true; }
    virtual bool CanSeek() const { return true; }
    virtual bool CanWrite() const { return false; }
    virtual int64_t Length() const = 0;
    virtual void SetLength(int64_t inLength);
    virtual int64_t Position() const = 0;
    virtual void SetPosition(int64_t inPosition) = 0;
    // Returns the new position. One before the first byte is an out_of_range.
    int64_t Seek(int64_t inOffset, Origin inOrigin);

    // Reads on from the position: as many bytes as the buffer takes, fewer only at the end.
    virtual size_t Read(std::span<uint8_t> outBuffer) = 0;
    virtual void Write(BytesView inBytes);
    virtual void Flush() { }
    virtual void Close() = 0;

    // Bytes from that position on, where the system brings them into memory as they are looked at, and may take them
    // out again. None when this can't be had. The file may be replaced meanwhile, but not shortened.
    virtual std::optional<SharedBytes> Map(int64_t inPosition, size_t inSize) const { return {}; }
};

// Bytes that are in memory already.
class MemoryStream final : public ByteStream {
public:
    explicit MemoryStream(Bytes inBytes) : m_bytes(std::move(inBytes)) { }

    int64_t Length() const override { return int64_t(m_bytes.size()); }
    int64_t Position() const override { return m_position; }
    void SetPosition(int64_t inPosition) override { m_position = inPosition; }
    size_t Read(std::span<uint8_t> outBuffer) override;
    void Close() override { }

private:
    Bytes m_bytes;
    int64_t m_position = 0;
};

class FileStream final : public ByteStream {
public:
    enum class Mode { Read, ReadWrite, Rewrite }; // to write, the file is made when there is none; Rewrite empties it

    explicit FileStream(std::filesystem::path inPath, Mode inMode = Mode::Read);
    FileStream(const FileStream&) = delete;
    ~FileStream() override { Close(); }

    bool CanRead() const override { return m_file >= 0; }
    bool CanSeek() const override { return m_file >= 0; }
    bool CanWrite() const override { return m_file >= 0 && m_mode != Mode::Read; }
    int64_t Length() const override;
    void SetLength(int64_t inLength) override;
    int64_t Position() const override { return m_position; }
    void SetPosition(int64_t inPosition) override { m_position = inPosition; }
    size_t Read(std::span<uint8_t> outBuffer) override;
    void Write(BytesView inBytes) override;
    void Flush() override; // to the disk itself
    void Close() override;
    std::optional<SharedBytes> Map(int64_t inPosition, size_t inSize) const override;

private:
    int64_t checked(std::string_view inAction, int64_t inResult) const;

    std::filesystem::path m_path;
    int m_file = -1;
    Mode m_mode;
    int64_t m_position = 0;
};

}
