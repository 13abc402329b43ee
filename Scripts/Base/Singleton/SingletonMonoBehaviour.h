#pragma once

#include "Engine/Core/Static.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The first active component of this type, or of one derived from it, among all loaded objects.
Component* FindFirstComponent(const ComponentType& inType);

// A manager of which one component exists. Instance finds it and never makes one; it reads as none while no such
// component is loaded. A manager that outlives scene changes marks its own object as kept.
//     class ColorManager final : public SingletonMonoBehaviour<ColorManager> { COMPONENT(ColorManager, Component)
template<class T, class Base = Component>
class SingletonMonoBehaviour : public Base {
public:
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
