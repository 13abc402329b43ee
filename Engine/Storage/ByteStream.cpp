#include "Engine/Storage/ByteStream.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace Engine {

namespace {

int64_t checked(int64_t inResult, const char* inDeed)
{
    if (inResult < 0)
        throw std::system_error(errno, std::generic_category(), inDeed);
    return inResult;
}

}

void ByteStream::SetLength(int64_t) { throw std::logic_error("This stream can't be written"); }
void ByteStream::Write(std::span<const uint8_t>) { throw std::logic_error("This stream can't be written"); }

FileStream::FileStream(const std::filesystem::path& inPath, Mode inMode) : m_mode(inMode)
{
    const int flags = inMode == Mode::Read ? O_RDONLY : O_RDWR | O_CREAT;
    m_file = open(inPath.c_str(), flags | O_CLOEXEC, 0666);
    checked(m_file, inPath.c_str());
}

int64_t FileStream::Length() const
{
    struct stat facts = {};
    checked(fstat(m_file, &facts), "length of a file");
    return facts.st_size;
}

void FileStream::SetLength(int64_t inLength) { checked(ftruncate(m_file, inLength), "length of a file"); }

size_t FileStream::Read(std::span<uint8_t> outBuffer)
{
    size_t done = 0;
    while (done < outBuffer.size()) {
        const auto count =
            checked(pread(m_file, outBuffer.data() + done, outBuffer.size() - done, m_position), "reading a file");
        if (count == 0)
            break;
        done += size_t(count);
        m_position += count;
    }
    return done;
}

void FileStream::Write(std::span<const uint8_t> inBytes)
{
    while (!inBytes.empty()) {
        const auto count = checked(pwrite(m_file, inBytes.data(), inBytes.size(), m_position), "writing a file");
        inBytes = inBytes.subspan(size_t(count));
        m_position += count;
    }
}

void FileStream::Close()
{
    if (m_file >= 0)
        close(std::exchange(m_file, -1));
}

}
