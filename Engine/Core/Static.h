#pragma once

namespace Engine {

// State that lives as long as the running game. What one test could leave behind for the next is declared through this:
// ResetStatics puts it all back to how it was first made.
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
