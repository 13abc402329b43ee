/*
 * Filters log messages by type and tag and passes the rest to a log handler. Log and LogException
 * check logEnabled and the filter of the tag before they call write, which chooses the format and
 * its arguments. JovLogHandler is a handler that fills in the format and gives the finished line
 * to Log::Write.
 */
#include "Scripts/Base/Logger/JovLogger.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"

namespace Morvek {

namespace {

Static<JovLogger> s_logger;

// Derives a colour from the hash, so a tag keeps its colour throughout a run. The top byte is
// mixed into each of the other three: a hash of 0x12345678 gives "#6a4426ff".
std::string colorOf(std::string_view inTag)
{
    const auto hash = uint32_t(std::hash<std::string_view>()(inTag));
    const auto part = [hash](int shift) { return ((hash >> shift) ^ (hash >> 24)) & 0xFF; };
    return Format("#{:02x}{:02x}{:02x}ff", part(0), part(8), part(16));
}

}

JovLogger& Logging::Logger() { return *s_logger; }

void JovLogHandler::LogFormat(LogType inType, const Object*, std::string_view inFormat,
                              std::span<const std::string> inArguments)
{
    Log::Write(inType, FormatAll(inFormat, std::vector<FormatValue>(inArguments.begin(), inArguments.end())));
}

void JovLogHandler::LogException(const std::exception_ptr& inException, const Object*)
{
    Log::Write(LogType::Exception, DescribeFailure(inException));
}

LogType JovLogger::GetTagFilterLogType(std::string_view inTag) const
{
    const auto found = Find(m_tagFilterLogType, inTag);
    // A filter set for the tag replaces the general one, whether it is stricter or looser.
    return found ? *found : filterLogType;
}

bool JovLogger::IsTagLogTypeAllowed(LogType inType, std::string_view inTag) const
{
    const LogType filter = GetTagFilterLogType(inTag);
    switch (filter) {
    case LogType::Error:
    case LogType::Assert:
    case LogType::Warning:
        // Relies on the order of LogType, where a smaller value passes a larger filter. Exceptions
        // are let through by name, wherever they stand in that order.
        return inType <= filter || inType == LogType::Exception;
    case LogType::Log:
        // This filter lets all types pass, exceptions included.
        return true;
    case LogType::Exception:
        return inType == LogType::Exception;
    }
    // Reached only with a filter value that no case names; nothing passes then.
    return false;
}

void JovLogger::Log(LogType inType, std::string_view inTag, std::string_view inMessage, const Object* inContext)
{
    if (logEnabled && IsTagLogTypeAllowed(inType, inTag))
        write(inType, inTag, inMessage, inContext);
}

void JovLogger::LogException(std::string_view inTag, const std::exception_ptr& inException, const Object* inContext)
{
    // A null exception is logged as "(null)" and isn't handed to DescribeFailure.
    if (logEnabled && IsTagLogTypeAllowed(LogType::Exception, inTag))
        write(LogType::Exception, inTag, inException ? DescribeFailure(inException) : "(null)", inContext);
}

void JovLogger::write(LogType inType, std::string_view inTag, std::string_view inMessage, const Object* inContext)
{
    if (inTag.empty()) {
        // Without a tag the message itself is the format, so its braces are doubled to be read as
        // text: "{0}" becomes "{{0}}" and doesn't ask for an argument.
        const std::string format = Strings::Replace(Strings::Replace(inMessage, "{", "{{"), "}", "}}");
        logHandler().LogFormat(inType, inContext, format, {});
        return;
    }
    // With a tag the message is an argument, so its braces need no doubling. The order matches the
    // format below: 0 is the tag, 1 the message and 2 the colour, which is added only when the
    // format uses it.
    std::vector<std::string> arguments {std::string(inTag), std::string(inMessage)};
    if (AutoColorTag)
        arguments.push_back(colorOf(inTag));
    logHandler().LogFormat(inType, inContext, AutoColorTag ? "<color={2}>[{0}]</color> {1}" : "[{0}] {1}", arguments);
}

}
