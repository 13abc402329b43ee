#pragma once

#include <wpe/webkit.h>

#include "Engine/Device/WebModule.h"
#include "Engine/WebKit/HostTunnel.h"

namespace Engine {

// How pages reach their servers, and whom they trust.
class WebKitNet {
public:
    explicit WebKitNet(const WebModule::Settings& inSettings);
    ~WebKitNet() { g_object_unref(m_context); }
    WebKitNet(const WebKitNet&) = delete;

    WebKitWebContext* Context() const { return m_context; }
    // A certificate that the system doesn't know may be vouched for by the program's own authority.
    bool Trust(const std::string& inHost, GTlsCertificate* inCertificate) const;

private:
    std::string m_authorityFile;
    std::optional<HostTunnel> m_tunnel;
    WebKitWebContext* m_context;
};

}
