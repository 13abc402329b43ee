/*
 * Demangles names through the C++ ABI; a name it can't read comes back unchanged.
 */
#include "Engine/Core/ReadableName.h"

#include <cxxabi.h>

namespace Engine {

std::string ReadableName(const char* inCompilersName)
{
    int status = 0;
    // The result is malloc's memory, so free must release it.
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(inCompilersName, nullptr, nullptr, &status), &std::free);
    return name ? name.get() : inCompilersName;
}

}
