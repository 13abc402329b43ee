#pragma once

#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Common/System/AbstractScene.h"

namespace Morvek {

// A scene controller that other components of its scene look up.
template<class T>
class SceneSingleton : public AbstractScene {
public:
    // None while its scene is not loaded.
    static Ref<T> Instance()
    {
        if (!*m_instance)
            *m_instance = static_cast<T*>(FindFirstComponent(T::StaticType()));
        return *m_instance;
    }

private:
    inline static Static<Ref<T>> m_instance;
};

}
