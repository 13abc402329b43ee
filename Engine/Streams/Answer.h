/*
 * Ties a stream or a button to a handler on behalf of an owner. streamOf() finds the stream,
 * bound() joins a member function to its object, and call() fits the arguments to the handler.
 * From what the handler returns, subscribe() decides whether to just call it or to run it as a
 * task behind a gate.
 */
#pragma once

#include "Engine/Streams/Stream.h"

// What Component::answer is made of.
namespace Engine::Answering {

// Lets one piece of work run at a time; what asks meanwhile is dropped.
class OneAtATime final : public Counted {
public:
    Task<> Run(std::function<Task<>()> inWork);

private:
    bool m_isAtWork = false;
};

template<class T>
const Observable<T>& streamOf(const Observable<T>& inStream)
{
    return inStream;
}
template<class Button>
auto streamOf(const Ref<Button>& inButton) -> decltype(inButton->Clicked())
{
    return inButton->Clicked();
}

// Gives the handler those of the value and the token that it takes.
template<class Handler, class T>
decltype(auto) call(const Handler& inHandler, const T& inValue, const CancellationToken& inToken)
{
    // The order matters for a handler that fits several forms: a generic lambda with one parameter
    // gets the token, not the value.
    if constexpr (std::invocable<const Handler&>)
        return inHandler();
    else if constexpr (std::invocable<const Handler&, const CancellationToken&>)
        return inHandler(inToken);
    else if constexpr (std::invocable<const Handler&, const T&>)
        return inHandler(inValue);
    else
        return inHandler(inValue, inToken);
}

template<class Self, class Handler>
auto bound(Self& inSelf, Handler inHandler)
{
    if constexpr (std::is_member_function_pointer_v<Handler>) {
        // The return type is spelled out so that std::invocable in call() can reject arguments
        // that don't fit; a deduced one would fail to compile instead.
        return [self = &inSelf, inHandler](const auto&... values) -> decltype((inSelf.*inHandler)(values...)) {
            return (self->*inHandler)(values...);
        };
    } else {
        return inHandler;
    }
}

template<class T, class Handler>
Subscription subscribe(const Observable<T>& inStream, Object& inOwner, CancellationToken inToken, Handler inHandler)
{
    if constexpr (std::is_void_v<decltype(call(inHandler, std::declval<T>(), inToken))>) {
        return inStream.Subscribe(inOwner, [=](const T& value) { call(inHandler, value, inToken); });
    } else {
        // Each subscription has its own gate, so a handler at work holds up only itself.
        return inStream.Subscribe(inOwner, [=, gate = Make<OneAtATime>()](const T& value) {
            gate->Run([&]() -> Task<> { return call(inHandler, value, inToken); }).Forget();
        });
    }
}

}
