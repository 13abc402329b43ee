#pragma once

#include <condition_variable>

#include "Engine/Video/MovieFile.h"

namespace Engine {

// Reads a movie ahead on a thread of its own, again and again if it is to.
class MovieReader {
public:
    explicit MovieReader(std::unique_ptr<MovieFile> inFile);
    ~MovieReader();

    struct Frame : MovieFile::Frame {
        int64_t number = 0; // from 0, in each round anew
        int round = 0;      // `seconds` runs on from round to round
    };
    // The newest frame that is due by then; none when it hasn't changed. Frames that come too late are left out.
    std::optional<Frame> Take(double inSeconds, bool inIsLooping, bool inWaits);
    // When all frames have been taken, and the last one has stood for its time.
    bool HasEnded(double inSeconds);

private:
    void run();
    bool isOver() const;

    std::unique_ptr<MovieFile> m_file;
    std::mutex m_mutex;
    std::condition_variable m_changed;
    std::deque<Frame> m_frames;
    double m_end = 0; // of what has been read so far
    bool m_isAtEnd = false;
    bool m_isLooping = false;
    bool m_isStopping = false;
    std::thread m_thread;
};

}
