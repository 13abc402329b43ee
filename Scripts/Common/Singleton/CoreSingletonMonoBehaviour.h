#pragma once

#include "Engine/Core/Log.h"
#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

// The audio library's own base of the same kind, which warns when its manager is missing.
namespace Morvek::Core {

template<class T>
class SingletonMonoBehaviour : public Component {
public:
    static Ref<T> Instance()
    {
        if (!*m_instance)
            *m_instance = static_cast<T*>(FindFirstComponent(T::StaticType()));
        if (!*m_instance)
            Log::Warning(Format("{} isn't exists on Hierarchy.", T::StaticType().name));
        return *m_instance;
    }
    static bool HasInstance() { return bool(*m_instance); } // never searches

protected:
    void awake() override { Instance(); } // the first one is the one

private:
    inline static Static<Ref<T>> m_instance;
};

}
