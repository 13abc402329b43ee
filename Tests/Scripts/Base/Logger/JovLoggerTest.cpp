/*
 * Checks which messages a JovLogger passes to its handler and in what form, using a recorder that
 * keeps both the raw format and the finished text.
 */
#include "Scripts/Base/Logger/JovLogger.h"

namespace Morvek {
namespace {

struct Recorder final : ILogHandler {
    void LogFormat(LogType inType, const Object*, std::string_view inFormat,
                   std::span<const std::string> inArguments) override
    {
        lines.push_back(Format("{} {} {}", int(inType), inFormat, inArguments.size()));
        texts.push_back(FormatAll(inFormat, std::vector<FormatValue>(inArguments.begin(), inArguments.end())));
    }
    std::vector<std::string> lines, texts;
};

TEST(JovLogger, WritesBehindTagsWhatTheirFiltersLetThrough)
{
    JovLogger logger;
    const auto recorder = std::make_shared<Recorder>();
    logger.SetLogHandler(recorder);
    logger.LogWarning("VyrAudioSystem", "no {clip}");
    logger.Log(LogType::Log, "", "{a} b}");
    // Tag and message travel as arguments of a fixed format, so braces inside a message are not
    // taken for places to fill.
    EXPECT_EQ(recorder->lines.front(), "2 [{0}] {1} 2");
    EXPECT_EQ(recorder->texts, (std::vector<std::string> {"[VyrAudioSystem] no {clip}", "{a} b}"}));

    logger.SetTagFilterLogType("Quiet", LogType::Error);
    logger.LogWarning("Quiet", "dropped");
    logger.LogException("Quiet", nullptr);
    EXPECT_EQ(recorder->texts.back(), "[Quiet] (null)");
    EXPECT_EQ(recorder->texts.size(), 3u);

    // A type outside the known ones passes for a tag without a filter, but not for Quiet, which
    // lets through errors and exceptions.
    const auto unknown = LogType(7);
    EXPECT_TRUE(logger.IsTagLogTypeAllowed(unknown, "VyrAudioSystem"));
    EXPECT_FALSE(logger.IsTagLogTypeAllowed(unknown, "Quiet"));
    // As the general filter, the same value stops even an exception, so the count stays at 3.
    logger.filterLogType = unknown;
    logger.LogException(nullptr);
    EXPECT_EQ(recorder->texts.size(), 3u);
}

}
}
