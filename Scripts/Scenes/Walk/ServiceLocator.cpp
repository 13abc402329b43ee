/*
 * Keeps one entry for each registered type and finds it again by that type. Lookups, checks and
 * the full list all pass over components that have been destroyed, though their entries stay until
 * they are replaced or cleared.
 */
#include "Scripts/Scenes/Walk/ServiceLocator.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

void ServiceLocator::add(Service inService)
{
    // The type_info objects are compared by value, since one type may have several of them at
    // different addresses.
    const auto old = FindIf(m_serviceDic, [&](const Service& service) { return *service.type == *inService.type; });
    if (!old)
        m_serviceDic.push_back(std::move(inService));
    else
        *old = std::move(inService);
}

// A component may be destroyed while somebody still finds it here.
bool ServiceLocator::Service::IsThere() const
{
    // An instance that is no Object can't be destroyed early and always counts as there.
    const auto* const object = dynamic_cast<const Object*>(instance.Get());
    return !object || !object->IsDestroyed();
}

const ServiceLocator::Service* ServiceLocator::serviceOf(const std::type_info& inType) const
{
    const auto found = FindIf(m_serviceDic, [&](const Service& service) { return *service.type == inType; });
    return found && found->IsThere() ? found : nullptr;
}

void* ServiceLocator::find(const std::type_info& inType) const
{
    const Service* const service = serviceOf(inType);
    // throwEmpty must not return, because the pointer is read right after it.
    if (!service)
        throwEmpty(inType, false);
    return service->interface;
}

bool ServiceLocator::has(const std::type_info& inType) const { return serviceOf(inType); }

std::vector<Counted*> ServiceLocator::all() const
{
    std::vector<Counted*> services;
    for (const Service& service : m_serviceDic) {
        if (service.IsThere())
            services.push_back(service.instance.Get());
    }
    return services;
}

}
