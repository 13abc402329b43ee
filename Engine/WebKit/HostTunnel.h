#pragma once

#include <gio/gio.h>

#include "Engine/Net/HostMap.h"

namespace Engine {

// Leads the pages' transfers to where HostMap places their servers: a proxy on this machine that passes on what is
// encrypted, as it is.
class HostTunnel {
public:
    explicit HostTunnel(std::map<std::string, HostMap::Place> inPlaces);
    ~HostTunnel();
    HostTunnel(const HostTunnel&) = delete;

    const std::string& Address() const { return m_address; }

private:
    GSocketService* m_service;
    std::string m_address;
};

}
