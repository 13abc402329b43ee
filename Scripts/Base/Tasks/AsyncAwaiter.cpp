#include "Scripts/Base/Tasks/AsyncAwaiter.h"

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

Task<> AsyncAwaiter::FinishWhenDone(Shared<TaskState> outTask, std::function<void()> inTakeResult,
                                    CancellationToken inToken) const
{
    try {
        co_await WaitForDone(inToken);
        inTakeResult();
    } catch (...) {
        outTask->Fail(std::current_exception());
    }
    outTask->Finish();
}

void throwNotDone() { throw std::logic_error("まだ終了状態でないのでResultは取得できません。"); }

}
