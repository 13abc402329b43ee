#pragma once

namespace Engine {

// The one counted base: whoever holds an object keeps its memory. Main thread only.
class Counted {
public:
    void Hold() const { ++m_holds; }
    void Release() const
    {
        if (--m_holds == 0)
            delete this;
    }
    // By somebody beside the one who asks.
    bool IsHeldElsewhere() const { return m_holds > 1; }

protected:
    Counted() = default;
    Counted(const Counted&) { }
    Counted& operator=(const Counted&) { return *this; }
    virtual ~Counted() = default;

private:
    mutable uint32_t m_holds = 0;
};

[[noreturn]] void throwEmptyShared();

// Owns a plain counted object together with everybody else who has one of these. Using an empty one throws an
// EmptyReference.
template<class T>
class Shared {
public:
    Shared() = default;
    Shared(std::nullptr_t) { }
    Shared(T* inObject) : m_object(inObject)
    {
        if (m_object)
            m_object->Counted::Hold();
    }
    Shared(const Shared& inOther) : Shared(inOther.m_object) { }
    Shared(Shared&& inOther) noexcept : m_object(std::exchange(inOther.m_object, nullptr)) { }
    template<std::derived_from<T> U>
    Shared(const Shared<U>& inOther) : Shared(inOther.Get())
    {
    }
    Shared& operator=(Shared inOther) noexcept
    {
        std::swap(m_object, inOther.m_object);
        return *this;
    }
    ~Shared()
    {
        if (m_object)
            m_object->Counted::Release(); // T may have a Release of its own
    }

    T* Get() const { return m_object; }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!m_object)
            throwEmptyShared(); // without its type: T may be declared only
        return *m_object;
    }
    explicit operator bool() const { return m_object != nullptr; }
    bool operator==(const Shared&) const = default;

private:
    T* m_object = nullptr;
};

template<class T, class... Arguments>
Shared<T> Make(Arguments&&... inArguments)
{
    return Shared<T>(new T(std::forward<Arguments>(inArguments)...));
}

}
