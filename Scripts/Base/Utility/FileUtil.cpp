#include "Scripts/Base/Utility/FileUtil.h"

#include "Engine/Storage/Files.h"

namespace Morvek {

namespace {

constexpr std::array<std::string_view, 5> UNITS {"B", "KB", "MB", "GB", "TB"};
constexpr int64_t STEP = 1024;
constexpr int64_t MOST_IN_UNIT = 1000;

size_t fittingUnit(int64_t inSize)
{
    size_t unit = 0;
    for (; unit + 1 < UNITS.size() && inSize > MOST_IN_UNIT; ++unit)
        inSize /= STEP;
    return unit;
}

bool isFolder(const std::filesystem::path& inPath)
{
    std::error_code ignored;
    return std::filesystem::is_directory(inPath, ignored);
}

}

std::string FileUtil::GetSizeString(int64_t inSize, std::string_view inUnit, int inDecimalNum)
{
    const size_t unit = inUnit.empty() ? fittingUnit(inSize) : size_t(std::ranges::find(UNITS, inUnit) - UNITS.begin());
    if (unit == UNITS.size())
        throw std::invalid_argument(Format("Invalid unit word ({})", inUnit));
    const int64_t divisor = int64_t(1) << (10 * unit);
    if (unit > 0 && inDecimalNum > 0)
        return Format(Format("{{:.{}f}}{{}}", inDecimalNum), double(inSize) / double(divisor), UNITS[unit]);
    return Format("{}{}", inSize / divisor, UNITS[unit]);
}

void FileUtil::MakeDir(const std::filesystem::path& inPath)
{
    std::error_code failure;
    std::filesystem::create_directories(inPath, failure);
    if (failure)
        throw FileError("make", inPath, failure.value());
}

void FileUtil::RemoveDir(const std::filesystem::path& inPath)
{
    if (isFolder(inPath))
        Files::Delete(inPath);
}

void FileUtil::RemoveFile(const std::filesystem::path& inFileName)
{
    if (!isFolder(inFileName))
        Files::Delete(inFileName);
}

}
