#pragma once

#include "Engine/Data/DateTime.h"
#include "Engine/Maps/Mercator.h"
#include "Scripts/Base/Engine.h"

#include <condition_variable>
#include <fstream>

// Walks that were recorded, to be played back at a desk. A file is records of 24 bytes and nothing else: latitude and
// longitude as doubles, and the time, each from its lowest byte on.
namespace Morvek::LocationLog {

struct LocationData {
    Vector2d Position; // x is the latitude
    int64_t Time = 0;  // in units of 100 nanoseconds, from any beginning

    std::string ToString() const { return Format("Pos=({}, {}), Time={}", Position.x, Position.y, Time); }
    bool operator==(const LocationData&) const = default;
};
constexpr int64_t UNITS_A_SECOND = 10'000'000;

namespace LocationLogUtil {
std::filesystem::path LogFolderPath();
std::filesystem::path MakeLogFilePath(DateTime inTime);
void DeleteAllLogFiles();
}

// Writes on a thread of its own, so that nobody waits for the disk. The file is made with the first record.
class LocationLogRecorder {
public:
    static constexpr size_t CAPACITY = 100;

    explicit LocationLogRecorder(std::filesystem::path inFilePath);
    ~LocationLogRecorder() { Dispose(); }
    LocationLogRecorder(const LocationLogRecorder&) = delete;

    // False when the record is lost: so many wait to be written, or writing has failed.
    bool RecordLocation(Vector2d inPosition, int64_t inTime);
    void Dispose(); // what still waits is not written

private:
    static constexpr std::chrono::milliseconds PATIENCE {33};

    void write(std::stop_token inStop);
    std::optional<LocationData> take(std::stop_token inStop);

    const std::filesystem::path m_filePath;
    std::mutex m_mutex;
    std::condition_variable_any m_changed;
    std::deque<LocationData> m_dataQueue;
    bool m_isClosed = false;
    std::jthread m_worker;
};

class LocationLogReader {
public:
    explicit LocationLogReader(const std::filesystem::path& inFilePath); // throws when there is no such file
    // None at the end, also for a record that breaks off there. Throws when the file can't be read.
    std::optional<LocationData> ReadData();

private:
    std::ifstream m_reader;
};

}
