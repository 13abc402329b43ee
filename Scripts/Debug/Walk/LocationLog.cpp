/*
 * Stores walks as raw records and reads them back. The recorder's callers put records into a
 * bounded queue, and its worker takes them out in the same order and writes them to the file. Both
 * sides wait on one condition variable and share the queue and the closed flag under one mutex.
 * Once closed, a recorder accepts nothing more. The reader has no thread and returns one record
 * per call.
 */
#include "Scripts/Debug/Walk/LocationLog.h"

#include "Engine/Data/Culture.h"
#include "Engine/Storage/PersistentFolder.h"

#include <bit>

namespace Morvek::LocationLog {

static_assert(std::endian::native == std::endian::little && sizeof(LocationData) == 24,
              "a record is its own file form");

std::filesystem::path LocationLogUtil::LogFolderPath() { return PersistentFolder::Path() / "LocationLog"; }

// The parts have fixed widths and the largest unit leads, so names sort as their times do. The
// search for the newest recording relies on that.
std::filesystem::path LocationLogUtil::MakeLogFilePath(DateTime inTime)
{
    return LogFolderPath() / Culture::Invariant().Write(inTime, "yyyyMMdd'_'HHmmss'.dat'");
}

void LocationLogUtil::DeleteAllLogFiles() { std::filesystem::remove_all(LogFolderPath()); }

LocationLogRecorder::LocationLogRecorder(std::filesystem::path inFilePath)
    : m_filePath(std::move(inFilePath)), m_worker([this](std::stop_token stop) { write(std::move(stop)); })
{
}

void LocationLogRecorder::Dispose()
{
    {
        const std::scoped_lock lock(m_mutex);
        m_isClosed = true;
    }
    // The stop wakes the worker's wait by itself. Joining must happen outside the lock, because
    // the worker needs the mutex to leave take().
    m_worker.request_stop();
    if (m_worker.joinable())
        m_worker.join();
}

bool LocationLogRecorder::RecordLocation(Vector2d inPosition, int64_t inTime)
{
    std::unique_lock lock(m_mutex);
    // With 100 records waiting, the caller gives the worker up to 33 ms to take one. Being closed
    // satisfies the wait too, so the flag is tested again below.
    const bool hasRoom =
        m_changed.wait_for(lock, PATIENCE, [this] { return m_isClosed || m_dataQueue.size() < CAPACITY; });
    if (!hasRoom || m_isClosed)
        return false;
    m_dataQueue.push_back({inPosition, inTime});
    m_changed.notify_all();
    return true;
}

std::optional<LocationData> LocationLogRecorder::take(std::stop_token inStop)
{
    std::unique_lock lock(m_mutex);
    // The wait also succeeds when a stop was requested while records are waiting. Asking the token
    // again makes the stop win.
    if (!m_changed.wait(lock, inStop, [this] { return !m_dataQueue.empty(); }) || inStop.stop_requested())
        return {};
    const LocationData data = m_dataQueue.front();
    m_dataQueue.pop_front();
    m_changed.notify_all();
    return data;
}

void LocationLogRecorder::write(std::stop_token inStop)
{
    std::ofstream file;
    while (const std::optional<LocationData> data = take(inStop)) {
        if (!file.is_open()) {
            std::error_code failure; // then the file can't be opened either
            std::filesystem::create_directories(m_filePath.parent_path(), failure);
            file.open(m_filePath, std::ios::binary);
        }
        // Flushing after each record shows a failure at once, also that of a file that never
        // opened. Closing then makes later calls of RecordLocation return false.
        if (!file.write(reinterpret_cast<const char*>(&*data), sizeof *data).flush()) {
            const std::scoped_lock lock(m_mutex);
            m_isClosed = true;
            return;
        }
    }
}

LocationLogReader::LocationLogReader(const std::filesystem::path& inFilePath) : m_reader(inFilePath, std::ios::binary)
{
    if (!m_reader)
        throw std::runtime_error(Format("There is no recorded walk {}", inFilePath.string()));
}

std::optional<LocationData> LocationLogReader::ReadData()
{
    LocationData data;
    if (m_reader.read(reinterpret_cast<char*>(&data), sizeof data))
        return data;
    // A short read sets the end and fail bits but not the bad bit: a file of 30 bytes gives one
    // record, then none.
    if (m_reader.bad())
        throw std::runtime_error("A recorded walk can't be read any further");
    return {};
}

}
