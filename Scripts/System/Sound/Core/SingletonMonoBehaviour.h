#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek::Core {

// As FindFirstComponent, but warns when there is none, unless the game runs without a window.
Component* FindNeededComponent(const ComponentType& inType);

// The base of a manager that is missed when it isn't there: without a sound manager nothing is heard. Other
// managers derive from Morvek::SingletonMonoBehaviour.
template<class T>
class SingletonMonoBehaviour : public Component {
public:
    static Ref<T> Instance()
    {
        if (!*m_instance)
            *m_instance = static_cast<T*>(FindNeededComponent(T::StaticType()));
        return *m_instance;
    }
    // Whether it is known already: neither searches nor warns.
    static bool HasInstance() { return bool(*m_instance); }

protected:
    void awake() override { Instance(); }

private:
    inline static Static<Ref<T>> m_instance;
};

}
