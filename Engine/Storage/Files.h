#pragma once

#include "Engine/Core/Bytes.h"

namespace Engine {

// A file could not be read or written. The text names the file and the system's reason.
class FileError final : public std::runtime_error {
public:
    FileError(std::string_view inAction, const std::filesystem::path& inPath, int inCode);

    bool IsMissing() const;
    bool IsFolderMissing() const { return m_isFolderMissing; }
    bool IsDenied() const;
    bool IsStorageFull() const;

private:
    int m_code;
    bool m_isFolderMissing;
};

// Whole files. Every failure is a FileError.
namespace Files {
using Path = std::filesystem::path;

bool Exists(const Path& inPath);
Bytes Read(const Path& inPath);
std::string ReadText(const Path& inPath);
// Replaces the file in one step, through inPath + ".tmp": whenever the program ends, the old or the new file is
// there, and whole. Makes missing folders.
void Write(const Path& inPath, BytesView inBytes);
void Write(const Path& inPath, std::string_view inText);
// Puts a finished file in the place of another, in one step.
void Replace(const Path& inFrom, const Path& inTo);
// A file, or a folder with all it holds. What isn't there is no error.
void Delete(const Path& inPath);
// The files of a folder, sorted; none when there is no such folder.
std::vector<Path> List(const Path& inFolder);
}

}
