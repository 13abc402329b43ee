#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"

// Streams: values that come one after another to those who subscribed, inside the call that sends them.
// A subscription belongs to a component (or any other object) and ends with it, without completing.
namespace Engine {

// One who listens. Lives until its owner is destroyed, it is ended, or the stream completes.
struct Subscriber : Counted {
    using Receiver = std::function<void(const void*)>;

    bool hasOwner = false;
    Ref<Object> owner;
    Receiver receive;
    std::function<void()> complete;

    bool IsEnded() const { return !receive || (hasOwner && !owner); }
    void End() { receive = {}, complete = {}; }
};

// Ends a subscription early. Letting it go changes nothing.
class Subscription {
public:
    void Add(Shared<Subscriber> inSubscriber) { m_subscribers.push_back(std::move(inSubscriber)); }
    void End();

private:
    std::vector<Shared<Subscriber>> m_subscribers;
};

// Ends a subscription with its scope.
class [[nodiscard]] ScopedSubscription {
public:
    ScopedSubscription(Subscription inSubscription) : m_subscription(std::move(inSubscription)) { }
    ScopedSubscription(const ScopedSubscription&) = delete;
    ~ScopedSubscription() { m_subscription.End(); }

private:
    Subscription m_subscription;
};

// What one subscribes to, whatever flows through it: a subject, or something made from other streams.
class StreamCore : public Counted {
public:
    virtual void Add(const Subscriber& inSubscriber, Subscription& outSubscription) = 0;
};

class SubjectCore final : public StreamCore {
public:
    void Add(const Subscriber& inSubscriber, Subscription& outSubscription) override;
    void Send(const void* inValue);
    void Complete();
    size_t SubscriberCount() const;

private:
    std::vector<Shared<Subscriber>> m_subscribers;
    bool m_isComplete = false;
};

// Passes each value of its sources to `inPass`, which sends on what it likes. Completes with the last source.
Shared<StreamCore> DeriveStream(std::vector<Shared<StreamCore>> inSources,
                                std::function<void(const void*, const Subscriber::Receiver&)> inPass);
Task<> NextValue(Shared<StreamCore> inCore, CancellationToken inToken, std::function<void(const void*)> inTake);

struct Unit { }; // what flows where only the moment counts

template<class T>
class Observable {
public:
    using Receiver = std::function<void(const T&)>;

    explicit Observable(Shared<StreamCore> inCore) : m_core(std::move(inCore)) { }

    Subscription Subscribe(Object& inOwner, Receiver inReceive, std::function<void()> inComplete = {}) const
    {
        return add(true, &inOwner, std::move(inReceive), std::move(inComplete));
    }
    // For plain objects, which must end it themselves.
    [[nodiscard]] Subscription SubscribeUnowned(Receiver inReceive, std::function<void()> inComplete = {}) const
    {
        return add(false, {}, std::move(inReceive), std::move(inComplete));
    }

    // Done with the next value, which it returns where it can be kept; cancelled when the stream completes without one.
    auto Next(CancellationToken inToken = {}) const
    {
        if constexpr (std::same_as<T, Unit> || std::is_abstract_v<T>) {
            return NextValue(m_core, std::move(inToken), {});
        } else {
            const auto next = std::make_shared<std::optional<T>>();
            return Then<T>(NextValue(m_core, std::move(inToken),
                                     [next](const void* value) { next->emplace(*static_cast<const T*>(value)); }),
                           [next] { return std::move(**next); });
        }
    }

    Observable Where(std::function<bool(const T&)> inTest) const
    {
        return Observable(DeriveStream({m_core}, [test = std::move(inTest)](const void* value, const auto& send) {
            if (test(*static_cast<const T*>(value)))
                send(value);
        }));
    }
    template<class U>
    Observable<U> Select(std::function<U(const T&)> inChange) const
    {
        return Observable<U>(
            DeriveStream({m_core}, [change = std::move(inChange)](const void* value, const auto& send) {
                const U changed = change(*static_cast<const T*>(value));
                send(&changed);
            }));
    }
    Observable Merge(const Observable& inOther) const
    {
        return Observable(
            DeriveStream({m_core, inOther.m_core}, [](const void* value, const auto& send) { send(value); }));
    }

protected:
    Subscription add(bool inHasOwner, Ref<Object> inOwner, Receiver inReceive, std::function<void()> inComplete) const
    {
        Subscriber subscriber;
        subscriber.hasOwner = inHasOwner;
        subscriber.owner = inOwner;
        subscriber.receive = [receive = std::move(inReceive)](const void* value) {
            receive(*static_cast<const T*>(value));
        };
        subscriber.complete = std::move(inComplete);
        Subscription subscription;
        m_core->Add(subscriber, subscription);
        return subscription;
    }

    Shared<StreamCore> m_core;
};

// A stream that somebody feeds.
template<class T = Unit>
class Subject : public Observable<T> {
public:
    Subject() : Observable<T>(Make<SubjectCore>()) { }
    Subject(const Subject&) = delete;
    ~Subject() { Complete(); }

    void Send(const T& inValue) const { core()->Send(&inValue); }
    void Send() const
        requires std::same_as<T, Unit>
    {
        Send(Unit());
    }
    void Complete() const { core()->Complete(); }
    size_t SubscriberCount() const { return core()->SubscriberCount(); }

private:
    Shared<SubjectCore> core() const { return static_cast<SubjectCore*>(this->m_core.Get()); }
};

// A value that can be watched: a new subscriber hears the present one at once, then each change.
template<class T>
class ObservableValue {
public:
    explicit ObservableValue(T inValue = {}) : m_value(std::move(inValue)) { }
    const T& Value() const { return m_value; }
    void Set(T inValue)
    {
        if (m_value == inValue)
            return;
        m_value = std::move(inValue);
        m_changes.Send(T(m_value));
    }
    const Observable<T>& Changes() const { return m_changes; }
    Subscription Subscribe(Object& inOwner, typename Observable<T>::Receiver inReceive) const
    {
        inReceive(T(m_value));
        return m_changes.Subscribe(inOwner, std::move(inReceive));
    }

private:
    T m_value;
    Subject<T> m_changes;
};

}
