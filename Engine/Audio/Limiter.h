#pragma once

namespace Engine {

// Keeps a sound within what a loudspeaker can play. It looks ahead: the volume has gone down when a peak comes, and
// rises slowly after it, so that nothing is cut off. What is never too loud stays as it is.
class Limiter {
    static constexpr size_t PIECE = 64; // frames

public:
    static constexpr float HIGHEST = 0.89f;    // -1 dB: between two frames a wave may rise a little higher
    static constexpr size_t DELAY = PIECE * 6; // frames by which the sound comes out later

    // The next frames, left and right side by side, become those that came DELAY frames before them.
    void Pass(std::span<float> ioFrames);

private:
    struct Piece {
        std::array<float, PIECE * 2> values {};
        float allowed = 1; // the volume at which it isn't too loud
    };
    void lookAhead();

    std::array<Piece, DELAY / PIECE> m_pieces;
    size_t m_leaving = 0; // the oldest piece: new frames take the place of its own
    size_t m_frame = 0;   // within it
    float m_volume = 1;   // at its beginning
    float m_aim = 1;      // at its end
};

}
