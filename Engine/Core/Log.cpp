/*
 * Prints each line at once and keeps it for the listeners. Write queues it under s_mutex;
 * DeliverLines empties the queue and calls the listeners on its own caller's thread. Failures come
 * in by ReportFailure, which adds the places that NotePlaceOfFailure has noted for the same
 * exception object. The queue and the noted places share s_mutex.
 */
#include "Engine/Core/Log.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/ReadableName.h"
#include "Engine/Core/StackTrace.h"
#include "Engine/Core/Static.h"
#include "Engine/Tasks/Cancellation.h"

#include <iostream>

namespace Engine {

namespace {

struct Listeners {
    std::map<int, std::function<void(const LogLine&)>> byNumber;
    int last = 0;
};
// Not guarded by s_mutex: adding, removing and delivering must share one thread.
Static<Listeners> s_listeners;

std::mutex s_mutex;
std::vector<LogLine> s_undelivered;

// Where the last few failures have come by.
struct Way {
    std::exception_ptr failure;
    std::vector<const void*> places;
};
// Holding the exception keeps it alive, so no later one can take its address and inherit its
// places.
Static<std::deque<Way>> s_ways;

}

std::string PlacesOfFailure(const std::exception_ptr& inFailure)
{
    const std::scoped_lock lock(s_mutex);
    std::string lines;
    if (const auto way = Find(*s_ways, inFailure, &Way::failure)) {
        for (const void* place : way->places)
            lines += "\n" + DescribePlace(place);
    }
    return lines;
}

void Log::Write(LogLevel inLevel, std::string inText, std::string inTrace)
{
    const std::scoped_lock lock(s_mutex);
    const LogLine& line = s_undelivered.emplace_back(inLevel, std::move(inText), std::move(inTrace));
    (inLevel == LogLevel::Log ? std::cout : std::cerr) << line.WithTrace() << std::endl;
}

int Log::AddListener(std::function<void(const LogLine&)> inListener)
{
    s_listeners->byNumber[++s_listeners->last] = std::move(inListener);
    return s_listeners->last;
}

void Log::RemoveListener(int inNumber) { s_listeners->byNumber.erase(inNumber); }

void Log::DeliverLines()
{
    std::vector<LogLine> lines;
    {
        const std::scoped_lock lock(s_mutex);
        // Taken out first, since a listener that writes would lock s_mutex again. What it writes
        // waits for the next delivery.
        lines.swap(s_undelivered);
    }
    for (const LogLine& line : lines) {
        // A copy, so that a listener may add or remove listeners meanwhile.
        for (const auto& [number, listener] : std::map(s_listeners->byNumber)) {
            try {
                listener(line);
            } catch (...) {
                // Passed to nobody else: it would come back here.
                std::cerr << "The log's listener failed: " << DescribeFailure(std::current_exception()) << std::endl;
            }
        }
    }
}

std::string DescribeFailure(const std::exception_ptr& inFailure)
{
    try {
        std::rethrow_exception(inFailure);
    } catch (const std::exception& failure) {
        return Format("{}: {}", ReadableName(typeid(failure)), failure.what());
    } catch (...) {
        return "unknown exception";
    }
}

void ReportFailure(std::exception_ptr inFailure, std::string_view inWhere)
{
    try {
        std::rethrow_exception(inFailure);
    } catch (const Cancelled&) {
    } catch (...) {
        // PlacesOfFailure has let go of s_mutex before Write locks it.
        Log::Write(LogLevel::Exception, DescribeFailure(inFailure), std::string(inWhere) + PlacesOfFailure(inFailure));
    }
}

void NotePlaceOfFailure(const std::exception_ptr& inFailure, const void* inPlace)
{
    constexpr size_t MOST_WAYS = 8;
    const std::scoped_lock lock(s_mutex);
    auto way = std::ranges::find(*s_ways, inFailure, &Way::failure);
    if (way == s_ways->end()) {
        // A ninth failure pushes out the oldest.
        if (s_ways->size() == MOST_WAYS)
            s_ways->pop_front();
        way = s_ways->insert(way, {inFailure});
    }
    way->places.push_back(inPlace);
}

}
