#pragma once

#include "Scripts/Scenes/Walk/IServiceLocator.h"

namespace Morvek {

// The scene's own side: it alone registers. Plain services live as long as this; components as long as they do.
class ServiceLocator final : public IServiceLocator {
public:
    // In the place of an earlier one of that type.
    template<class T>
    void Register(T& inInstance)
    {
        add({&typeid(T), &inInstance, &dynamic_cast<Counted&>(inInstance)});
    }
    // Lets all go. Services hold their locator, so without this neither would ever end.
    void Clear() { m_serviceDic.clear(); }

protected:
    void* find(const std::type_info& inType) const override;
    bool has(const std::type_info& inType) const override;
    std::vector<Counted*> all() const override;

private:
    struct Service {
        const std::type_info* type;
        void* interface;
        Shared<Counted> instance;

        bool IsThere() const;
    };
    void add(Service inService);
    const Service* serviceOf(const std::type_info& inType) const; // none when it is gone, too

    std::vector<Service> m_serviceDic;
};

}
