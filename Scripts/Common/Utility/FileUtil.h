#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

class FileUtil {
public:
    // "0.98KB". Without a unit ("B", "KB", "MB", "GB" or "TB"), the one that leaves at most four digits.
    static std::string GetSizeString(int64_t inSize, std::string_view inUnit = {}, int inDecimalNum = 0);
};

}
