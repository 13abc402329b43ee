/*
 * Runs work behind a flag, which is cleared whether the work ends or throws.
 */
#include "Engine/Streams/Answer.h"

#include "Engine/Core/Finally.h"

namespace Engine::Answering {

Task<> OneAtATime::Run(std::function<Task<>()> inWork)
{
    if (std::exchange(m_isAtWork, true))
        co_return;
    const Finally done([this] { m_isAtWork = false; });
    co_await inWork();
}

}
