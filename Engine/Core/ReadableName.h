#pragma once

namespace Engine {

// "Engine::Text" for "N6Engine4TextE", as the compiler calls that type; functions have such names, too.
std::string ReadableName(const char* inCompilersName);
inline std::string ReadableName(const std::type_info& inType) { return ReadableName(inType.name()); }

}
