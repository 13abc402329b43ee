/*
 * Carries values from a subject to its subscribers as untyped pointers, which the templates of the
 * header cast back. SubjectCore keeps the list of subscribers and calls them inside Send(), while
 * DerivedCore keeps none and adds a wrapped copy of the subscriber to each of its sources.
 * NextValue() builds a wait for a single value on top of that. What a subscriber throws during
 * Send() or Complete() is reported, and the others still get their turn.
 */
#include "Engine/Streams/Stream.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/ReadableName.h"

namespace Engine {

namespace {

// To be called inside a catch block only, as it takes the failure from std::current_exception().
void reportFailureOf(const Subscriber& inSubscriber)
{
    const Object* const owner = inSubscriber.owner.Get();
    ReportFailure(std::current_exception(), owner ? ReadableName(typeid(*owner)) : "a subscriber");
}

class DerivedCore final : public StreamCore {
public:
    using Pass = std::function<void(const void*, const Subscriber::Receiver&)>;
    DerivedCore(std::vector<Shared<StreamCore>> inSources, Pass inPass)
        : m_sources(std::move(inSources)), m_pass(std::move(inPass))
    {
    }

    // Nothing is kept here: whoever subscribes, subscribes to the sources.
    void Add(const Subscriber& inSubscriber, Subscription& outSubscription) override
    {
        Subscriber inner = inSubscriber;
        inner.receive = [pass = m_pass, receive = inSubscriber.receive](const void* value) { pass(value, receive); };
        if (inSubscriber.complete) {
            // The copies given to the sources share this count. With two sources it goes from 2 to
            // 1 to 0, and only the second completion is passed on. A subject that is complete
            // already counts down inside Add().
            inner.complete = [left = std::make_shared<size_t>(m_sources.size()), complete = inSubscriber.complete] {
                if (--*left == 0)
                    complete();
            };
        }
        for (const Shared<StreamCore>& source : m_sources)
            source->Add(inner, outSubscription);
    }

private:
    std::vector<Shared<StreamCore>> m_sources;
    Pass m_pass;
};

}

void Subscription::End()
{
    for (const Shared<Subscriber>& subscriber : std::exchange(m_subscribers, {}))
        subscriber->End();
}

void SubjectCore::Add(const Subscriber& inSubscriber, Subscription& outSubscription)
{
    if (m_isComplete) {
        if (inSubscriber.complete)
            inSubscriber.complete();
        return;
    }
    // Ending a subscription only empties its Subscriber. The entry itself leaves the list here, at
    // the next subscription, or when the stream completes.
    std::erase_if(m_subscribers, [](const auto& subscriber) { return subscriber->IsEnded(); });
    m_subscribers.push_back(Make<Subscriber>(inSubscriber));
    outSubscription.Add(m_subscribers.back());
}

void SubjectCore::Send(const void* inValue)
{
    // A receiver may subscribe, end subscriptions or complete the stream: this value goes to those who were here.
    for (const Shared<Subscriber>& subscriber : std::vector(m_subscribers)) {
        // An earlier receiver of this same value may have ended it.
        if (subscriber->IsEnded())
            continue;
        try {
            const Subscriber::Receiver receive = subscriber->receive; // may end itself while it runs
            receive(inValue);
        } catch (...) {
            reportFailureOf(*subscriber);
        }
    }
}

void SubjectCore::Complete()
{
    // Set before the callbacks run: whoever subscribes from inside one is told of the completion
    // at once, instead of joining a list that gets no more values.
    m_isComplete = true;
    for (const Shared<Subscriber>& subscriber : std::exchange(m_subscribers, {})) {
        try {
            if (!subscriber->IsEnded() && subscriber->complete)
                std::exchange(subscriber->complete, {})();
        } catch (...) {
            reportFailureOf(*subscriber);
        }
        // A Send() still under way has its own copy of the list, and skips this subscriber from
        // now on.
        subscriber->End();
    }
}

size_t SubjectCore::SubscriberCount() const
{
    return size_t(std::ranges::count_if(m_subscribers, [](const auto& subscriber) { return !subscriber->IsEnded(); }));
}

Shared<StreamCore> DeriveStream(std::vector<Shared<StreamCore>> inSources, DerivedCore::Pass inPass)
{
    return Make<DerivedCore>(std::move(inSources), std::move(inPass)).Get();
}

Task<> NextValue(Shared<StreamCore> inCore, CancellationToken inToken, std::function<void(const void*)> inTake)
{
    const TaskSource<> next;
    Subscriber subscriber;
    subscriber.receive = [next, take = std::move(inTake)](const void* value) {
        // Taken before the task is set, so that the value is in place when the waiting code goes
        // on. Later values are not taken.
        if (!next.IsDone() && take)
            take(value);
        next.Set();
    };
    subscriber.complete = [next] { next.Cancel(); };
    // A plain Subscription doesn't end with its scope. This one does, whether the wait ends with a
    // value, a completion or a cancellation.
    struct Scope : Subscription {
        ~Scope() { End(); }
    } subscription;
    inCore->Add(subscriber, subscription);
    const auto registration = inToken.OnCancel([next] { next.Cancel(); });
    co_await next.Get();
}

}
