#pragma once

#include "Engine/Device/WebModule.h"
#include "Engine/WebKit/HostTunnel.h"
#include "Engine/WebKit/OlderWebKit.h"

namespace Engine {

// How pages reach their servers, and whom they trust.
class WebKitNet {
public:
    explicit WebKitNet(const WebModule::Settings& inSettings);
    ~WebKitNet() { g_object_unref(m_session); }
    WebKitNet(const WebKitNet&) = delete;

    WebKitNetworkSession* Session() const { return m_session; }
    // A certificate that the system doesn't know may be vouched for by the program's own authority.
    bool Trust(const std::string& inHost, GTlsCertificate* inCertificate) const;

private:
    std::string m_authorityFile;
    std::optional<HostTunnel> m_tunnel;
    WebKitNetworkSession* m_session;
};

}
