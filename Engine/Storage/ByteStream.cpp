/*
 * Moves bytes at a position that the stream object keeps itself, over memory or over an open file.
 * Reading and writing start there and move it on; Seek works it out from the virtual Length and
 * Position and hands it to SetPosition. Results of the file calls go through checked, which throws
 * on a negative one, while Map answers a failed mapping with nothing and leaves the position
 * alone.
 */
#include "Engine/Storage/ByteStream.h"

#include "Engine/Storage/Files.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {

void ByteStream::SetLength(int64_t) { throw std::logic_error("This stream can't be written"); }
void ByteStream::Write(BytesView) { throw std::logic_error("This stream can't be written"); }

int64_t ByteStream::Seek(int64_t inOffset, Origin inOrigin)
{
    // At a length of 100, -10 from End gives 90. A position past the end is let through, and a
    // read there gives 0 bytes.
    const int64_t position = inOffset
        + (inOrigin == Origin::Begin     ? 0
               : inOrigin == Origin::End ? Length()
                                         : Position());
    if (position < 0)
        throw std::out_of_range("A stream has nothing before its first byte");
    SetPosition(position);
    return position;
}

size_t MemoryStream::Read(std::span<uint8_t> outBuffer)
{
    // A position past the end is cut to the size, so the subtraction below can't wrap around.
    const size_t start = std::min(size_t(m_position), m_bytes.size());
    const size_t count = std::min(outBuffer.size(), m_bytes.size() - start);
    std::copy_n(m_bytes.begin() + ptrdiff_t(start), count, outBuffer.begin());
    m_position += int64_t(count);
    return count;
}

FileStream::FileStream(std::filesystem::path inPath, Mode inMode) : m_path(std::move(inPath)), m_mode(inMode)
{
    const int flags = inMode == Mode::Read ? O_RDONLY : O_RDWR | O_CREAT | (inMode == Mode::Rewrite ? O_TRUNC : 0);
    m_file = open(m_path.c_str(), flags | O_CLOEXEC, 0644);
    checked("open", m_file);
}

int64_t FileStream::checked(std::string_view inAction, int64_t inResult) const
{
    // errno must still be that of the failed call, so no other system call may come between that
    // one and this check.
    if (inResult < 0)
        throw FileError(inAction, m_path, errno);
    return inResult;
}

int64_t FileStream::Length() const
{
    struct stat facts = {};
    checked("measure", fstat(m_file, &facts));
    return facts.st_size;
}

void FileStream::SetLength(int64_t inLength) { checked("write", ftruncate(m_file, inLength)); }

size_t FileStream::Read(std::span<uint8_t> outBuffer)
{
    size_t done = 0;
    while (done < outBuffer.size()) {
        const auto count = checked(
            "read", TEMP_FAILURE_RETRY(pread(m_file, outBuffer.data() + done, outBuffer.size() - done, m_position)));
        // Fewer bytes than asked are no sign of the end; only a count of 0 is.
        if (count == 0)
            break;
        done += size_t(count);
        m_position += count;
    }
    return done;
}

void FileStream::Write(BytesView inBytes)
{
    while (!inBytes.empty()) {
        const auto count =
            checked("write", TEMP_FAILURE_RETRY(pwrite(m_file, inBytes.data(), inBytes.size(), m_position)));
        inBytes = inBytes.subspan(size_t(count));
        m_position += count;
    }
}

void FileStream::Flush() { checked("write", fsync(m_file)); }

std::optional<SharedBytes> FileStream::Map(int64_t inPosition, size_t inSize) const
{
    if (inSize == 0 || inPosition + int64_t(inSize) > Length())
        return {};
    // With pages of 4096 bytes, 100 bytes at 5000 give 904 here: the mapping starts at 4096, is
    // 1004 long, and Part skips the first 904.
    const int64_t before = inPosition % getpagesize(); // only whole pages can be mapped
    const size_t size = inSize + size_t(before);
    void* const start = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, m_file, inPosition - before);
    if (start == MAP_FAILED)
        return {};
    const std::shared_ptr<const void> keeper(start, [size](void* mapped) { munmap(mapped, size); });
    return SharedBytes({static_cast<const uint8_t*>(start), size}, keeper).Part(size_t(before), inSize);
}

void FileStream::Close()
{
    // The member is -1 before the descriptor is closed, so the destructor can follow an earlier
    // Close without closing a number that is in use again.
    if (m_file >= 0)
        close(std::exchange(m_file, -1));
}

}
