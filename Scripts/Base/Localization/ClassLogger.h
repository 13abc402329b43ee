#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Writes what one class reports to the engine's log, with the name of the class and of the method.
class ClassLogger {
public:
    constexpr explicit ClassLogger(const char* inClassName) : m_className(inClassName) { }

    // Only in the debug mode of the localisation.
    void Log(std::string_view inMessage, const char* inMethodName = __builtin_FUNCTION()) const;
    // The same, where no window shows what happens.
    void BatchModeLog(std::string_view inMessage, const char* inMethodName = __builtin_FUNCTION()) const;
    void LogWarning(std::string_view inMessage, const char* inMethodName = __builtin_FUNCTION()) const;
    void LogError(std::string_view inMessage, const char* inMethodName = __builtin_FUNCTION()) const;

private:
    std::string withNames(std::string_view inMessage, const char* inMethodName) const;

    const char* m_className;
};

}
