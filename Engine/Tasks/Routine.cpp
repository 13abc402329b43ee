/*
 * Drives a coroutine one step at a time: Step() resumes it once the condition it last yielded
 * holds, and Seconds() and Inner() make such conditions.
 */
#include "Engine/Tasks/Routine.h"

#include "Engine/Core/Time.h"

namespace Engine {

Routine::~Routine()
{
    if (m_frame)
        m_frame.destroy();
}

bool Routine::Step()
{
    if (!m_frame || m_frame.done())
        return false;
    promise_type& promise = m_frame.promise();
    if (promise.rest && !promise.rest())
        return true;
    promise.rest = {};
    m_frame.resume();
    // A coroutine that threw is at its end, so later steps return false.
    if (promise.failure)
        std::rethrow_exception(std::exchange(promise.failure, nullptr));
    return !m_frame.done();
}

Routine::Condition Routine::Seconds(double inSeconds)
{
    return [due = Time::Scaled() + inSeconds] { return Time::Scaled() >= due; };
}

Routine::Condition Routine::Inner(Routine inRoutine)
{
    const auto inner = std::make_shared<Routine>(std::move(inRoutine));
    // The first step is taken right here; an inner routine that ends in it leaves nothing to wait
    // for.
    return inner->Step() ? [inner] { return !inner->Step(); } : Condition();
}

}
