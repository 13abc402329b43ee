#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where the parts of the walk find one another. Each is known by the interface under which the scene has registered
// it, and by that alone:
//     inServiceLocator->Get<IWalkModel>().SendMission(inToken)
class IServiceLocator : public Counted {
public:
    template<class T>
    T& Get() const
    {
        return *static_cast<T*>(find(typeid(T)));
    }
    // Whether there is such a part at all.
    template<class T>
    bool Has() const
    {
        return has(typeid(T));
    }
    // Everything registered that is a T, in the order of registration.
    template<class T>
    std::vector<T*> Gets() const
    {
        std::vector<T*> found;
        for (Counted* service : all()) {
            if (T* const match = dynamic_cast<T*>(service))
                found.push_back(match);
        }
        return found;
    }

protected:
    virtual void* find(const std::type_info& inType) const = 0; // throws when there is none
    virtual bool has(const std::type_info& inType) const = 0;
    virtual std::vector<Counted*> all() const = 0;
};

}
