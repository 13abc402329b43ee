/*
 * Carries a cancellation from a source to all who hold its token. Both share one
 * CancellationState, which keeps the callbacks by number; a registration points to it weakly and
 * takes its callback out when it dies. Links between sources are such registrations, and a timer
 * is a delayed task that cancels the state. Only the flag is atomic; the rest has no lock.
 */
#include "Engine/Tasks/Cancellation.h"

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

class CancellationState {
public:
    std::atomic<bool> isCancelled = false;
    uint64_t lastNumber = 0;
    // The number of the latest CancelAfter(); tasks with a lower one have been replaced.
    uint64_t timer = 0;
    // Numbers only rise, so the callbacks run in the order in which they were registered.
    std::map<uint64_t, std::function<void()>> callbacks;
    std::vector<CancellationRegistration> links; // with the tokens that cancel this one

    void Cancel()
    {
        if (isCancelled.exchange(true))
            return;
        links.clear(); // here: a worker may be the last to hold a cancelled token
        // Starts from the front each time, since a callback may destroy other registrations and so
        // change the map, which would upset a loop with an iterator.
        while (!callbacks.empty()) {
            // Moved out and erased before the call: the callback stays alive while it runs, even
            // if its own registration ends in the meantime.
            const auto callback = std::move(callbacks.begin()->second);
            callbacks.erase(callbacks.begin());
            try {
                callback();
            } catch (...) { // the others hear of it all the same
                ReportFailure(std::current_exception(), "a cancellation");
            }
        }
    }
};

CancellationRegistration::CancellationRegistration(std::weak_ptr<CancellationState> inState, uint64_t inNumber)
    : m_state(std::move(inState)), m_number(inNumber)
{
}

CancellationRegistration::CancellationRegistration(CancellationRegistration&& inOther) noexcept
    : m_state(std::move(inOther.m_state)), m_number(inOther.m_number)
{
}

CancellationRegistration& CancellationRegistration::operator=(CancellationRegistration&& inOther) noexcept
{
    // What this registration held goes to inOther and ends with it, not here.
    std::swap(m_state, inOther.m_state);
    std::swap(m_number, inOther.m_number);
    return *this;
}

CancellationRegistration::~CancellationRegistration()
{
    if (const auto state = m_state.lock())
        state->callbacks.extract(m_number); // leaves the map whole before it goes: that may end other registrations
}

bool CancellationToken::IsCancelled() const { return m_state && m_state->isCancelled; }

void CancellationToken::ThrowIfCancelled() const
{
    if (IsCancelled())
        throw Cancelled();
}

CancellationRegistration CancellationToken::OnCancel(std::function<void()> inCallback) const
{
    if (!m_state)
        return {};
    // The flag is set before the callbacks run, so one registered from inside a callback is called
    // at once too.
    if (m_state->isCancelled) {
        inCallback();
        return {};
    }
    const uint64_t number = ++m_state->lastNumber;
    m_state->callbacks.emplace(number, std::move(inCallback));
    return {m_state, number};
}

CancellationSource::CancellationSource() { m_token.m_state = std::make_shared<CancellationState>(); }

CancellationSource::CancellationSource(std::initializer_list<CancellationToken> inLinked) : CancellationSource()
{
    // A token that is cancelled already runs its callback inside OnCancel(), so the new source
    // starts out cancelled.
    for (const CancellationToken& token : inLinked) {
        if (token.CanBeCancelled())
            m_token.m_state->links.push_back(token.OnCancel([state = std::weak_ptr(m_token.m_state)] {
                if (const auto linked = state.lock())
                    linked->Cancel();
            }));
    }
}

void CancellationSource::Cancel()
{
    const auto state = m_token.m_state; // a callback may end this source
    state->Cancel();
}

void CancellationSource::CancelAfter(double inSeconds)
{
    // Holds the state weakly, so a timer that still waits doesn't keep it alive.
    const auto cancelLater = [](std::weak_ptr<CancellationState> inState, uint64_t inTimer,
                                double inWait) static -> Task<> {
        co_await Delay(inWait);
        const auto state = inState.lock();
        // After CancelAfter(5) and CancelAfter(10) on a new source the timer is 2: the first task
        // wakes with 1 and does nothing.
        if (state && state->timer == inTimer)
            state->Cancel();
    };
    cancelLater(m_token.m_state, ++m_token.m_state->timer, inSeconds).Forget();
}

}
