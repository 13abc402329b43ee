/*
 * Puts the names of class and method before each message and passes it to the engine's log.
 * Warnings and errors are written in every mode.
 */
#include "Scripts/Base/Localization/ClassLogger.h"

#include "Engine/Core/Log.h"
#include "Engine/Graphics/Screen.h"
#include "Scripts/Base/Localization/Localization.h"

namespace Morvek {

void ClassLogger::Log(std::string_view inMessage, const char* inMethodName) const
{
    if (Localization::IsDebugMode())
        Engine::Log::Info(withNames(inMessage, inMethodName));
}

void ClassLogger::BatchModeLog(std::string_view inMessage, const char* inMethodName) const
{
    // The method name is passed on explicitly: left to its default, it would be that of this
    // method, not of the caller.
    if (!Screen::HasWindow())
        Log(inMessage, inMethodName);
}

void ClassLogger::LogWarning(std::string_view inMessage, const char* inMethodName) const
{
    Engine::Log::Warning(withNames(inMessage, inMethodName));
}

void ClassLogger::LogError(std::string_view inMessage, const char* inMethodName) const
{
    Engine::Log::Error(withNames(inMessage, inMethodName));
}

std::string ClassLogger::withNames(std::string_view inMessage, const char* inMethodName) const
{
    // For example "[LocalizedResourceCache.Add] some/path".
    return Format("[{}.{}] {}", m_className, inMethodName, inMessage);
}

}
