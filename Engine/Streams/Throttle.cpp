/*
 * Holds each value back for a while and passes it on only if no newer one has come. ThrottledCore
 * gives each subscriber a Waiting of its own, which keeps the newest value. Every value starts its
 * own delayed task, and a task whose value has been replaced does nothing.
 */
#include "Engine/Streams/Throttle.h"

namespace Engine {

namespace {

// One subscriber, and the value that waits for it.
class Waiting final : public Counted {
public:
    explicit Waiting(Shared<Subscriber> inSubscriber) : m_subscriber(std::move(inSubscriber)) { }

    Task<> PassLater(std::shared_ptr<const void> inValue, double inSeconds)
    {
        m_value = inValue;
        co_await Delay(inSeconds);
        // Compares the copies' addresses, not their contents. With a wait of 1 second and values
        // at 0 and 0.4, the task that wakes at 1 finds the newer copy and leaves it; the one at
        // 1.4 passes it on.
        if (m_value == inValue)
            pass();
    }

    void Complete()
    {
        pass();
        if (!m_subscriber->IsEnded() && m_subscriber->complete)
            std::exchange(m_subscriber->complete, {})();
    }

private:
    void pass()
    {
        // Emptied before the call, so that after Complete() a task still waiting finds no match
        // and the value isn't passed twice.
        const std::shared_ptr<const void> value = std::move(m_value);
        if (value && !m_subscriber->IsEnded())
            Subscriber::Receiver(m_subscriber->receive)(value.get()); // a copy: it may end itself while it runs
    }

    Shared<Subscriber> m_subscriber;
    std::shared_ptr<const void> m_value;
};

class ThrottledCore final : public StreamCore {
public:
    ThrottledCore(Shared<StreamCore> inSource, double inSeconds, ValueCopier inCopy)
        : m_source(std::move(inSource)), m_seconds(inSeconds), m_copy(inCopy)
    {
    }

    void Add(const Subscriber& inSubscriber, Subscription& outSubscription) override
    {
        // The caller's subscription ends both this one, which Waiting asks before it passes a
        // value, and the inner one at the source.
        const Shared<Subscriber> outer = Make<Subscriber>(inSubscriber);
        outSubscription.Add(outer);
        const Shared<Waiting> waiting = Make<Waiting>(outer);
        Subscriber inner = inSubscriber;
        inner.receive = [waiting, seconds = m_seconds, copy = m_copy](const void* value) {
            waiting->PassLater(copy(value), seconds).Forget();
        };
        inner.complete = [waiting] { waiting->Complete(); };
        m_source->Add(inner, outSubscription);
    }

private:
    Shared<StreamCore> m_source;
    double m_seconds;
    ValueCopier m_copy;
};

}

Shared<StreamCore> ThrottleStream(Shared<StreamCore> inSource, double inSeconds, ValueCopier inCopy)
{
    return Make<ThrottledCore>(std::move(inSource), inSeconds, inCopy).Get();
}

}
