/*
 * Keeps one terminal line up to date with a percentage, rewriting it when the whole number changes
 * and erasing it at the end.
 */
#include "Tools/Pack/Progress.h"

#include <unistd.h>

namespace Pack {

namespace {

bool canLinesMove()
{
    const char* const terminal = std::getenv("TERM");
    return isatty(STDOUT_FILENO) && terminal && std::string_view(terminal) != "dumb";
}

}

Progress::Progress(const char* inWork, size_t inWhole) : m_work(inWork), m_whole(inWhole), m_isShown(canLinesMove())
{
    if (m_isShown)
        show();
}

Progress::~Progress()
{
    if (!m_isShown)
        return;
    std::fputs("\r\033[K", stdout);
    std::fflush(stdout);
}

void Progress::Step(size_t inShare)
{
    if (!m_isShown)
        return;
    // Held through show() too, which reads m_percent.
    const std::scoped_lock lock(m_mutex);
    // Rounds down: 2 of 300 is 0, 3 of 300 is 1. The whole must not be 0.
    const size_t percent = 100 * (m_done += inShare) / m_whole;
    if (std::exchange(m_percent, percent) != percent)
        show();
}

void Progress::show() const
{
    std::printf("\r%s: %zu%%\033[K", m_work, m_percent);
    std::fflush(stdout);
}

}
