#pragma once

#include "Engine/Core/Counted.h"

// A coroutine outlives the call that starts it, so it must own whatever it uses. The compiler refuses a task or a
// routine that
// - takes a reference or a view: take a value, a Ref or a Shared;
// - is a lambda that refers to its closure: write [captures](this auto self) -> Task<>, or []() static -> Task<>;
// - is a member of an object that it can't hold: derive the class from Counted.
// The few intended cases say so, with Borrowed or OutlivesItsTasks.
namespace Engine {

// A parameter that the caller keeps alive until the coroutine is done.
template<class T>
class Borrowed {
public:
    Borrowed(T& inTarget) : m_target(&inTarget) { }
    Borrowed(std::remove_const_t<T>&&) = delete;

    T& operator*() const { return *m_target; }
    T* operator->() const { return m_target; }
    operator T&() const { return *m_target; }

private:
    T* m_target;
};

// Base of a class that isn't counted, and whose owner sees to it that its member coroutines end before it does.
struct OutlivesItsTasks { };

namespace CoroutineRules {

template<class T>
constexpr bool IS_VIEW = false;
template<class Letter>
constexpr bool IS_VIEW<std::basic_string_view<Letter>> = true;
template<class T, size_t SIZE>
constexpr bool IS_VIEW<std::span<T, SIZE>> = true;
template<class T>
constexpr bool IS_VIEW<std::initializer_list<T>> = true;

template<class T>
concept Owned = !std::is_reference_v<T> && !IS_VIEW<std::remove_cv_t<T>>;

// A member's object and a lambda's closure come as a reference before the parameters.
template<class T, class Pointer = std::remove_reference_t<T>*>
concept OwnedOrHeld = Owned<T> || std::is_convertible_v<Pointer, const Counted*>
    || std::is_convertible_v<Pointer, const OutlivesItsTasks*>;

template<class Promise, class First = int, class... Rest>
struct Checked {
    static_assert(OwnedOrHeld<First>, "This coroutine can't hold its object, its captures or its first parameter");
    static_assert((Owned<Rest> && ...), "A coroutine takes its parameters by value, and no views");
    using promise_type = Promise;
};

}

}
