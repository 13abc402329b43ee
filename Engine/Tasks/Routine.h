#pragma once

#include "Engine/Tasks/CoroutineRules.h"

namespace Engine {

// A coroutine that its component steps once a frame, for as long as its object is active.
//     Routine Blink() { while (true) { m_light->SetEnabled(!m_light->IsEnabled()); co_yield Routine::Seconds(0.5); } }
// It never outlives a deactivation: what must go on is a Task.
class [[nodiscard]] Routine {
public:
    using Condition = std::function<bool()>;
    struct promise_type;

    Routine(Routine&& inOther) noexcept : m_frame(std::exchange(inOther.m_frame, nullptr)) { }
    Routine& operator=(Routine&& inOther) noexcept
    {
        std::swap(m_frame, inOther.m_frame);
        return *this;
    }
    ~Routine();

    // False once it has come to its end. A failure inside comes out of here.
    bool Step();

    // What a routine yields: until when it rests. It goes on in the next frame at the earliest.
    static Condition Frame() { return {}; }
    static Condition Seconds(double inSeconds);
    static Condition Until(Condition inCondition) { return inCondition; }
    static Condition Inner(Routine inRoutine);

private:
    explicit Routine(std::coroutine_handle<promise_type> inFrame) : m_frame(inFrame) { }
    std::coroutine_handle<promise_type> m_frame;
};

struct Routine::promise_type {
    Condition rest;
    std::exception_ptr failure;

    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    std::suspend_always yield_value(Condition inRest)
    {
        rest = std::move(inRest);
        return {};
    }
    void return_void() { }
    void unhandled_exception() { failure = std::current_exception(); }
};

}

template<class... Parameters>
struct std::coroutine_traits<Engine::Routine, Parameters...>
    : Engine::CoroutineRules::Checked<Engine::Routine::promise_type, Parameters...> { };
