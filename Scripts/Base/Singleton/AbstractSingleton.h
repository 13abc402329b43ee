#pragma once

#include "Engine/Core/Static.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A plain object of which one exists, made when it is first asked for.
//     class MapboxEvent final : public AbstractSingleton<MapboxEvent> { ... };
template<class T>
class AbstractSingleton {
public:
    virtual ~AbstractSingleton() = default;

    static T& Instance()
    {
        if (!*m_instance) {
            *m_instance = std::make_unique<T>();
            base().initialize(); // may ask for the instance itself
        }
        return **m_instance;
    }
    // The next one that is asked for is new.
    static void DestroyInstance()
    {
        if (!*m_instance)
            return;
        base().onDestroy();
        m_instance->reset();
    }

protected:
    AbstractSingleton() = default;
    virtual void initialize() { }
    virtual void onDestroy() { }

private:
    static AbstractSingleton& base() { return **m_instance; } // through which protected overrides can be called

    inline static Static<std::unique_ptr<T>> m_instance;
};

}
