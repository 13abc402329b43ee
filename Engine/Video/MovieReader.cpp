/*
 * A worker thread reads frames ahead into a short queue, and Take hands out the newest one that is
 * due. Both sides share the queue, the end time and the flags under m_mutex and wake each other
 * through m_changed. At the end of the movie the thread sleeps until looping is switched on or the
 * reader is destroyed. A new round rewinds the file and shifts its times by what has been read.
 */
#include "Engine/Video/MovieReader.h"

namespace Engine {

namespace {
constexpr size_t FRAMES_AHEAD = 6;
}

MovieReader::MovieReader(std::unique_ptr<MovieFile> inFile) : m_file(std::move(inFile))
{
    m_thread = std::thread([this] { run(); });
}

MovieReader::~MovieReader()
{
    {
        const std::scoped_lock lock(m_mutex);
        m_isStopping = true;
    }
    m_changed.notify_all();
    m_thread.join();
}

void MovieReader::run()
{
    int64_t number = 0;
    int round = 0;
    double roundBegin = 0;
    while (true) {
        // Read before the lock is taken, so that Take needn't wait for the decoding.
        std::optional<MovieFile::Frame> read = m_file->NextFrame();
        std::unique_lock lock(m_mutex);
        if (!read) {
            m_isAtEnd = true;
            m_changed.notify_all();
            m_changed.wait(lock, [this] { return m_isStopping || !isOver(); });
            m_isAtEnd = false;
            m_file->Rewind();
            number = 0;
            ++round;
            // When the last round ended at 2.0, the next frame at 0 is due at 2.0.
            roundBegin = m_end;
        }
        m_changed.wait(lock, [this] { return m_isStopping || m_frames.size() < FRAMES_AHEAD; });
        if (m_isStopping)
            return;
        if (!read)
            continue;
        read->seconds += roundBegin;
        m_end = read->seconds + read->length;
        m_frames.push_back({std::move(*read), number++, round});
        m_changed.notify_all();
    }
}

std::optional<MovieReader::Frame> MovieReader::Take(double inSeconds, bool inIsLooping, bool inWaits)
{
    std::unique_lock lock(m_mutex);
    if (std::exchange(m_isLooping, inIsLooping) != inIsLooping)
        m_changed.notify_all();
    std::optional<Frame> due;
    while (true) {
        while (!m_frames.empty() && m_frames.front().seconds <= inSeconds) {
            due = std::move(m_frames.front());
            m_frames.pop_front();
            m_changed.notify_all();
        }
        // A frame still queued is later than inSeconds, so no due one can follow it.
        const bool isComplete = !m_frames.empty() || isOver();
        if (!inWaits || isComplete)
            return due;
        m_changed.wait(lock);
    }
}

// A movie without a single frame has no second round.
bool MovieReader::isOver() const { return m_isAtEnd && (!m_isLooping || m_end == 0); }

bool MovieReader::HasEnded(double inSeconds)
{
    const std::scoped_lock lock(m_mutex);
    return isOver() && m_frames.empty() && inSeconds >= m_end;
}

}
