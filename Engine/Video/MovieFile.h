#pragma once

#include "Engine/Graphics/Picture.h"

namespace Engine {

// A movie as a stream of pictures, and its whole sound. One thread at a time may read it.
class MovieFile {
public:
    // Throws when it can't be read or holds no movie.
    explicit MovieFile(const std::string& inAddress);
    ~MovieFile();
    MovieFile(const MovieFile&) = delete;

    int Width() const; // 0 without pictures
    int Height() const;
    double Seconds() const; // as long as the file says

    struct Frame {
        double seconds = 0; // when it is to be shown
        double length = 0;
        Picture picture;
    };
    // In their order; none after the last one.
    std::optional<Frame> NextFrame();
    void Rewind();

    // Left and right side by side; nothing when the movie is silent. Read before the first frame.
    std::vector<int16_t> ReadSound(int inFramesPerSecond);

private:
    struct Decoder;
    std::unique_ptr<Decoder> m_decoder;
};

}
