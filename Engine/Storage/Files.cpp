/*
 * Reads, replaces, deletes and lists whole files, and turns the system's error codes into
 * FileErrors. Reading and writing go through a FileStream that lives only for the one call. Write
 * fills a temporary file beside the target, flushes it, and only then lets Replace rename it over
 * the target.
 */
#include "Engine/Storage/Files.h"

#include "Engine/Storage/ByteStream.h"

namespace Engine {

namespace {

template<class Container>
Container readAll(const std::filesystem::path& inPath)
{
    FileStream file(inPath);
    Container content(size_t(file.Length()), 0);
    // The length was measured before the read, so the content is cut to what really came, should
    // the file have become shorter in between.
    content.resize(file.Read({reinterpret_cast<uint8_t*>(content.data()), content.size()}));
    return content;
}

}

// The folder is looked up only for ENOENT, and at this moment. For "a/b.txt" without a folder "a",
// both IsMissing and IsFolderMissing hold; with the folder there, only IsMissing does.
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
    // An error while looking, such as a folder that may not be searched, counts as not there.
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
        FileStream file(temporary, FileStream::Mode::Rewrite);
        file.Write(inBytes);
        // The bytes must be on the disk before the rename, or a power cut could leave the new name
        // on an incomplete file.
        file.Flush();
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
    // A failed start gives an iterator that is already at its end, so the loop is skipped and the
    // error is looked at here.
    if (failure && failure != std::errc::no_such_file_or_directory)
        throw FileError("list", inFolder, failure.value());
    std::ranges::sort(files);
    return files;
}

}
