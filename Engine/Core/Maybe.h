#pragma once

namespace Engine {

// A part that may be absent: a record inside another one. Using an absent one throws, as an empty reference does.
// For plain values that may be none there is std::optional.
template<class T>
class Maybe {
public:
    Maybe() = default;
    Maybe(T inValue) : m_value(new T(std::move(inValue))) { }
    Maybe(const Maybe& inOther) : m_value(inOther.m_value ? new T(*inOther.m_value) : nullptr) { }
    Maybe(Maybe&& inOther) noexcept : m_value(inOther.m_value) { inOther.m_value = nullptr; }
    ~Maybe() { delete m_value; }
    Maybe& operator=(Maybe inOther) noexcept
    {
        std::swap(m_value, inOther.m_value);
        return *this;
    }

    explicit operator bool() const { return m_value; }
    bool has_value() const { return m_value; }
    const T* operator->() const { return &**this; }
    T* operator->() { return &**this; }
    const T& operator*() const { return m_value ? *m_value : throw std::logic_error("An absent part was used"); }
    T& operator*() { return m_value ? *m_value : throw std::logic_error("An absent part was used"); }
    T value_or(T inElse = T()) const { return m_value ? *m_value : std::move(inElse); }

    T& emplace()
    {
        reset();
        return *(m_value = new T());
    }
    void reset()
    {
        delete m_value;
        m_value = nullptr;
    }

private:
    T* m_value = nullptr;
};

}
