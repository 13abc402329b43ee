#pragma once

#include "Engine/Core/Log.h"
#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

using LogType = LogLevel;

// Where the lines of a logger go.
class ILogHandler {
public:
    virtual ~ILogHandler() = default;
    virtual void LogFormat(LogType inType, const Object* inContext, std::string_view inFormat,
                           std::span<const std::string> inArguments) = 0;
};

// Passes lines on to the engine's log.
class JovLogHandler final : public ILogHandler {
public:
    void LogFormat(LogType inType, const Object* inContext, std::string_view inFormat,
                   std::span<const std::string> inArguments) override;
    void LogException(const std::exception_ptr& inException, const Object* inContext);
};

// Writes lines behind a tag in square brackets. Each tag may have a filter of its own.
class JovLogger {
public:
    ILogHandler& logHandler() const { return m_logHandler ? *m_logHandler : *m_defaultLogHandler; }
    void SetLogHandler(std::shared_ptr<ILogHandler> inHandler) { m_logHandler = std::move(inHandler); }

    void Log(LogType inType, std::string_view inTag, std::string_view inMessage, const Object* inContext = nullptr);
    void Log(LogType inType, std::string_view inMessage, const Object* inContext = nullptr)
    {
        Log(inType, {}, inMessage, inContext);
    }
    void Log(std::string_view inTag, std::string_view inMessage) { Log(LogType::Log, inTag, inMessage); }
    void LogWarning(std::string_view inTag, std::string_view inMessage) { Log(LogType::Warning, inTag, inMessage); }
    void LogError(std::string_view inTag, std::string_view inMessage) { Log(LogType::Error, inTag, inMessage); }
    void LogException(std::string_view inTag, const std::exception_ptr& inException, const Object* inContext = nullptr);
    void LogException(const std::exception_ptr& inException, const Object* inContext = nullptr)
    {
        LogException({}, inException, inContext);
    }
    // "{0}" is the first argument.
    template<class... Arguments>
    void LogFormat(LogType inType, std::string_view inFormat, const Arguments&... inArguments)
    {
        if (logEnabled)
            Log(inType, Format(inFormat, inArguments...));
    }
    template<class... Arguments>
    void LogFormat(LogType inType, const Object* inContext, std::string_view inFormat, const Arguments&... inArguments)
    {
        if (logEnabled)
            Log(inType, Format(inFormat, inArguments...), inContext);
    }

    // An exception passes every filter; a filter of exceptions lets nothing else through.
    bool IsTagLogTypeAllowed(LogType inType, std::string_view inTag) const;
    LogType GetTagFilterLogType(std::string_view inTag) const;
    void SetTagFilterLogType(std::string inTag, LogType inType) { m_tagFilterLogType[std::move(inTag)] = inType; }

    bool AutoColorTag = false;
    bool logEnabled = true;
    LogType filterLogType = LogType::Log; // of tags without one of their own

private:
    void write(LogType inType, std::string_view inTag, std::string_view inMessage, const Object* inContext);

    std::shared_ptr<ILogHandler> m_defaultLogHandler = std::make_shared<JovLogHandler>();
    std::shared_ptr<ILogHandler> m_logHandler;
    std::map<std::string, LogType, std::less<>> m_tagFilterLogType;
};

// The one logger of the game.
namespace Logging {
JovLogger& Logger();
}

namespace LogTag {
constexpr std::string_view WALK_MAP = "WALK-MAP";
}

}
