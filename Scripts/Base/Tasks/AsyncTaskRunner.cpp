#include "Scripts/Base/Tasks/AsyncTaskRunner.h"

#include "Engine/Core/FrameLoop.h"

namespace Morvek {

void AsyncTaskRunner::Add(Shared<IAsyncTask> inTask, bool inIsPrioritize)
{
    if (!m_tick)
        m_tick = FrameLoop::EveryUpdate().SubscribeUnowned([this](Unit) { update(); });
    if (inIsPrioritize)
        m_waitList.push_front(std::move(inTask));
    else
        m_waitList.push_back(std::move(inTask));
}

bool AsyncTaskRunner::TryUpdatePriority(const Shared<IAsyncTask>& inTask, bool inIsPrioritize)
{
    const auto found = std::ranges::find(m_waitList, inTask);
    if (found == m_waitList.end())
        return false;
    const Shared<IAsyncTask> task = *found;
    m_waitList.erase(found);
    Add(task, inIsPrioritize);
    return true;
}

void AsyncTaskRunner::update()
{
    std::erase_if(m_runList, [](const auto& task) { return task->IsDone(); });
    while (!m_waitList.empty() && int(m_runList.size()) < Parallel) {
        const Shared<IAsyncTask> task = m_waitList.front();
        m_waitList.pop_front();
        if (task->IsDone())
            continue;
        task->Execute();
        m_runList.push_back(task);
        break;
    }
    m_isRunning.Set(!m_runList.empty());
}

void AsyncTaskRunner::Dispose()
{
    if (m_tick)
        m_tick->End();
    m_waitList.clear();
    m_runList.clear();
    m_isRunning.Set(false);
}

}
