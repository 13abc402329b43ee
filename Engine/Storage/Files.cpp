#include "Engine/Storage/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {

namespace {

// An open file of the system, closed with its scope.
class Descriptor {
public:
    Descriptor(const std::filesystem::path& inPath, int inFlags)
        : m_number(open(inPath.c_str(), inFlags | O_CLOEXEC, 0644))
    {
        if (m_number < 0)
            throw FileError("open", inPath, errno);
    }
    ~Descriptor() { close(m_number); }
    Descriptor(const Descriptor&) = delete;
    operator int() const { return m_number; }

private:
    int m_number;
};

template<class Container>
Container readAll(const std::filesystem::path& inPath)
{
    const Descriptor file(inPath, O_RDONLY);
    struct stat facts {};
    if (fstat(file, &facts) != 0)
        throw FileError("read", inPath, errno);
    Container content(size_t(facts.st_size), 0);
    size_t count = 0;
    while (count < content.size()) {
        const ssize_t got = read(file, content.data() + count, content.size() - count);
        if (got < 0 && errno == EINTR)
            continue;
        if (got < 0)
            throw FileError("read", inPath, errno);
        if (got == 0)
            break;
        count += size_t(got);
    }
    content.resize(count);
    return content;
}

void writeAll(const std::filesystem::path& inPath, BytesView inBytes)
{
    const Descriptor file(inPath, O_WRONLY | O_CREAT | O_TRUNC);
    while (!inBytes.empty()) {
        const ssize_t written = write(file, inBytes.data(), inBytes.size());
        if (written < 0 && errno == EINTR)
            continue;
        if (written < 0)
            throw FileError("write", inPath, errno);
        inBytes = inBytes.subspan(size_t(written));
    }
    if (fsync(file) != 0)
        throw FileError("write", inPath, errno);
}

}

FileError::FileError(std::string_view inAction, const std::filesystem::path& inPath, int inCode)
    : std::runtime_error(Format("Could not {} {}: {}", inAction, inPath.native(), std::strerror(inCode))),
      m_code(inCode),
      m_isFolderMissing(inCode == ENOENT && inPath.has_parent_path() && !Files::Exists(inPath.parent_path()))
{
}

bool FileError::IsMissing() const { return m_code == ENOENT; }
bool FileError::IsDenied() const { return m_code == EACCES || m_code == EPERM; }
bool FileError::IsStorageFull() const { return m_code == ENOSPC || m_code == EDQUOT || m_code == EFBIG; }

bool Files::Exists(const Path& inPath)
{
    std::error_code ignored;
    return std::filesystem::exists(inPath, ignored);
}

Bytes Files::Read(const Path& inPath) { return readAll<Bytes>(inPath); }
std::string Files::ReadText(const Path& inPath) { return readAll<std::string>(inPath); }

void Files::Write(const Path& inPath, BytesView inBytes)
{
    if (inPath.has_parent_path()) {
        std::error_code failure;
        std::filesystem::create_directories(inPath.parent_path(), failure);
        if (failure)
            throw FileError("make", inPath.parent_path(), failure.value());
    }
    Path temporary = inPath;
    temporary += ".tmp";
    try {
        writeAll(temporary, inBytes);
        Replace(temporary, inPath);
    } catch (...) {
        std::error_code ignored; // what is there of it only takes room
        std::filesystem::remove(temporary, ignored);
        throw;
    }
}

void Files::Write(const Path& inPath, std::string_view inText) { Write(inPath, AsBytes(inText)); }

void Files::Replace(const Path& inFrom, const Path& inTo)
{
    if (rename(inFrom.c_str(), inTo.c_str()) != 0)
        throw FileError("replace", inTo, errno);
}

void Files::Delete(const Path& inPath)
{
    std::error_code failure;
    std::filesystem::remove_all(inPath, failure);
    if (failure)
        throw FileError("delete", inPath, failure.value());
}

std::vector<Files::Path> Files::List(const Path& inFolder)
{
    std::vector<Path> files;
    std::error_code failure;
    for (const auto& entry : std::filesystem::directory_iterator(inFolder, failure)) {
        if (entry.is_regular_file())
            files.push_back(entry.path());
    }
    if (failure && failure != std::errc::no_such_file_or_directory)
        throw FileError("list", inFolder, failure.value());
    std::ranges::sort(files);
    return files;
}

}
