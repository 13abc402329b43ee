#pragma once

namespace Engine {

// State that lives as long as the running game. Every static of the project that changes is declared through
// this, so that a test starts from nothing: ResetStatics puts them all back to how they were first made.
class StaticBase {
public:
    static void ResetAll();

protected:
    StaticBase();
    virtual ~StaticBase() = default;

private:
    virtual void reset() = 0;
};

template<class T>
class Static final : StaticBase {
public:
    template<class... Arguments>
    explicit Static(const Arguments&... inArguments)
        : m_make([=] { return T(inArguments...); }), m_value(new T(m_make()))
    {
    }

    T* operator->() { return &*m_value; }
    T& operator*() { return *m_value; }

private:
    void reset() override
    {
        m_value.reset();
        m_value.reset(new T(m_make()));
    }

    std::function<T()> m_make;
    std::unique_ptr<T> m_value;
};

inline void ResetStatics() { StaticBase::ResetAll(); }

}
