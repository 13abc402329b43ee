/*
 * Lets callers wait for a flag that SetDone raises once. A second SetDone throws, and waiting
 * after the first ends at once.
 */
#include "Scripts/Common/Tasks/AsyncAwaiter.h"

namespace Morvek {

Task<> AsyncAwaiter::WaitForDone(CancellationToken inToken) const
{
    if (!m_isDone)
        co_await WaitUntil([this] { return m_isDone; }, inToken);
}

void AsyncAwaiter::SetDone()
{
    if (m_isDone)
        throw std::logic_error("SetDone()は一度しか呼べません。");
    m_isDone = true;
}

void throwNotDone() { throw std::logic_error("まだ終了状態でないのでResultは取得できません。"); }

}
