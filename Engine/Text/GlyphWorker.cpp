/*
 * Runs queued work in order on one background thread, which the first Do starts. Callers and
 * thread share the queue and two flags under one mutex, and a single condition variable reports
 * each change. Finish must not be called from within the work, as it would wait for itself.
 */
#include "Engine/Text/GlyphWorker.h"

#include <condition_variable>

namespace Engine {

namespace {

class Worker {
public:
    ~Worker()
    {
        {
            const std::scoped_lock lock(m_mutex);
            m_isEnding = true;
        }
        // The thread ends after the piece in hand; work still queued is dropped.
        m_changed.notify_all();
        if (m_thread.joinable())
            m_thread.join();
    }

    void Do(std::function<void()> inWork)
    {
        const std::scoped_lock lock(m_mutex);
        if (!m_thread.joinable())
            m_thread = std::thread([this] { run(); });
        m_work.push_back(std::move(inWork));
        m_changed.notify_all();
    }

    void Finish()
    {
        std::unique_lock lock(m_mutex);
        m_changed.wait(lock, [this] { return m_work.empty() && !m_isBusy; });
    }

private:
    void run()
    {
        std::unique_lock lock(m_mutex);
        while (true) {
            m_changed.wait(lock, [this] { return m_isEnding || !m_work.empty(); });
            if (m_isEnding)
                return;
            std::function<void()> work = std::move(m_work.front());
            m_work.pop_front();
            m_isBusy = true;
            lock.unlock();
            work();
            // Destroys what the work captured before m_isBusy falls, so that Finish also waits for
            // that, and does so outside the lock.
            work = nullptr;
            lock.lock();
            m_isBusy = false;
            m_changed.notify_all();
        }
    }

    std::mutex m_mutex;
    std::condition_variable m_changed;
    std::deque<std::function<void()>> m_work;
    std::thread m_thread;
    bool m_isBusy = false;
    bool m_isEnding = false;
};

Worker& worker()
{
    static Worker s_worker;
    return s_worker;
}

}

void GlyphWorker::Do(std::function<void()> inWork) { worker().Do(std::move(inWork)); }
void GlyphWorker::Finish() { worker().Finish(); }

}
