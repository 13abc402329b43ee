#include "Engine/Core/StackTrace.h"

#include "Engine/Core/ReadableName.h"

#include <dlfcn.h>
#include <execinfo.h>

namespace Engine {

namespace {

constexpr int MOST_FRAMES = 64;

std::string describe(void* inAddress)
{
    Dl_info info {};
    if (!dladdr(inAddress, &info) || !info.dli_fname)
        return "?";
    if (info.dli_sname)
        return ReadableName(info.dli_sname);
    const auto offset = static_cast<char*>(inAddress) - static_cast<char*>(info.dli_fbase);
    std::array<char, 16> digits {};
    std::to_chars(digits.begin(), digits.end(), offset, 16);
    return Format("{}+0x{}", std::filesystem::path(info.dli_fname).filename().native(), digits.data());
}

}

std::string CurrentStackTrace()
{
    std::array<void*, MOST_FRAMES> frames;
    const int count = backtrace(frames.data(), MOST_FRAMES);
    std::string text;
    for (int i = 1; i < count; ++i)
        text += describe(frames[size_t(i)]) + "\n";
    return text;
}

}
