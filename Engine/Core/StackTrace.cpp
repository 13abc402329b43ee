/*
 * Turns return addresses into readable lines: the dynamic linker names the function, or else the
 * file and an offset stand in.
 */
#include "Engine/Core/StackTrace.h"

#include "Engine/Core/ReadableName.h"

#include <dlfcn.h>
#include <execinfo.h>
#include <link.h>

namespace Engine {

std::string DescribePlace(const void* inReturnAddress)
{
    // A return address points behind the call, which may already be the next function; one byte
    // back still lies within the call.
    const void* const call = static_cast<const char*>(inReturnAddress) - 1;
    Dl_info info {};
    link_map* file = nullptr;
    if (!dladdr1(call, &info, reinterpret_cast<void**>(&file), RTLD_DL_LINKMAP) || !info.dli_fname)
        return "?";
    if (info.dli_sname)
        return ReadableName(info.dli_sname);
    std::array<char, 16> digits {};
    // Without the load address, the offset is the same wherever the file was loaded.
    std::to_chars(digits.begin(), digits.end(), reinterpret_cast<uintptr_t>(call) - file->l_addr, 16);
    return Format("{}+0x{}", std::filesystem::path(info.dli_fname).filename().native(), digits.data());
}

std::string CurrentStackTrace()
{
    constexpr int MOST_FRAMES = 64;
    std::array<void*, MOST_FRAMES> frames;
    const int count = backtrace(frames.data(), MOST_FRAMES);
    std::string text;
    // Frame 0 is this function itself.
    for (int i = 1; i < count; ++i)
        text += DescribePlace(frames[size_t(i)]) + "\n";
    return text;
}

}
