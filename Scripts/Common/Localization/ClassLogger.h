#pragma once

#include "Engine/Core/Log.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Writes warnings and errors of one class to the engine's log, under its name.
class ClassLogger {
public:
    constexpr explicit ClassLogger(const char* inClassName) : m_className(inClassName) { }

    void LogWarning(std::string_view inMessage) const { Log::Warning(Format("[{}] {}", m_className, inMessage)); }
    void LogError(std::string_view inMessage) const { Log::Error(Format("[{}] {}", m_className, inMessage)); }

private:
    const char* m_className;
};

}
