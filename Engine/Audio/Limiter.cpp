#include "Engine/Audio/Limiter.h"

namespace Engine {

namespace {
// How much of the way up the volume goes in one piece. Half of it takes a twentieth of a second.
constexpr float RECOVERY = 0.02f;
}

void Limiter::Pass(std::span<float> ioFrames)
{
    while (!ioFrames.empty()) {
        const size_t frames = std::min(ioFrames.size() / 2, PIECE - m_frame);
        float* const kept = &m_pieces[m_leaving].values[m_frame * 2];
        const float step = (m_aim - m_volume) / PIECE;
        for (size_t i = 0; i < frames * 2; ++i)
            ioFrames[i] = std::exchange(kept[i], ioFrames[i]) * (m_volume + step * float(m_frame + i / 2));
        ioFrames = ioFrames.subspan(frames * 2);
        m_frame += frames;
        if (m_frame == PIECE)
            lookAhead();
    }
}

// Of all that has come, the oldest piece leaves next. Meanwhile the volume goes as far down as it must to reach each
// later one in a straight line.
void Limiter::lookAhead()
{
    float peak = HIGHEST;
    for (const float value : m_pieces[m_leaving].values)
        peak = std::max(peak, std::abs(value));
    m_pieces[m_leaving].allowed = HIGHEST / peak;

    m_leaving = (m_leaving + 1) % m_pieces.size();
    m_frame = 0;
    m_volume = m_aim;
    m_aim = std::min(m_volume + (1 - m_volume) * RECOVERY, m_pieces[m_leaving].allowed);
    for (size_t later = 1; later < m_pieces.size(); ++later) {
        const float allowed = m_pieces[(m_leaving + later) % m_pieces.size()].allowed;
        m_aim = std::min(m_aim, m_volume + (allowed - m_volume) / float(later));
    }
}

}
