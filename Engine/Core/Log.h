#pragma once

namespace Engine {

enum class LogLevel { Error, Assert, Warning, Log, Exception };

struct LogLine {
    LogLevel level;
    std::string text;
    std::string trace; // where it happened, as far as that is known, a line for each place

    std::string WithTrace() const { return trace.empty() ? text : text + "\n" + trace; }
};

// The engine's own log. Every line goes to the console and to whoever listens.
namespace Log {
void Write(LogLevel inLevel, std::string inText, std::string inTrace = {});
inline void Info(std::string inText) { Write(LogLevel::Log, std::move(inText)); }
inline void Warning(std::string inText) { Write(LogLevel::Warning, std::move(inText)); }
inline void Error(std::string inText) { Write(LogLevel::Error, std::move(inText)); }

// Returns a number to give to RemoveListener. Lines may come from any thread; listeners hear them on the main one.
int AddListener(std::function<void(const LogLine&)> inListener);
void RemoveListener(int inNumber);
void DeliverLines();
}

// The one place where a failure goes that nobody awaited or caught. A cancellation is no failure.
void ReportFailure(std::exception_ptr inFailure, std::string_view inWhere);
// A failure that is reported later has left this function, which its report lists behind those that it left before.
void NotePlaceOfFailure(const std::exception_ptr& inFailure, const void* inPlace);
std::string PlacesOfFailure(const std::exception_ptr& inFailure); // each behind a line end
std::string DescribeFailure(const std::exception_ptr& inFailure);

}
