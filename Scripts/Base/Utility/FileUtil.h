#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class FileUtil {
public:
    // "0.98KB". Without a unit ("B", "KB", "MB", "GB" or "TB"), the one that leaves at most four digits.
    static std::string GetSizeString(int64_t inSize, std::string_view inUnit = {}, int inDecimalNum = 0);

    // Makes the folder, and those on the way to it. What is there already is no error, nor is removing what isn't.
    static void MakeDir(const std::filesystem::path& inPath);
    static void RemoveDir(const std::filesystem::path& inPath); // with all its content
    static void RemoveFile(const std::filesystem::path& inFileName);
};

}
