/*
 * Sets up a session that keeps nothing on disk, leads it through a proxy where one is needed, and
 * lets single hosts in on the word of the program's authority.
 */
#include "Engine/WebKit/WebKitNet.h"

namespace Engine {

WebKitNet::WebKitNet(const WebModule::Settings& inSettings)
    : m_authorityFile(inSettings.authorityFile), m_session(webkit_network_session_new_ephemeral())
{
    std::string proxy = inSettings.proxy;
    // A proxy from the settings goes first; the tunnel is made only without one.
    if (!inSettings.places.empty() && proxy.empty())
        proxy = m_tunnel.emplace(inSettings.places).Address();
    if (!proxy.empty()) {
        WebKitNetworkProxySettings* const settings = webkit_network_proxy_settings_new(proxy.c_str(), nullptr);
        webkit_network_session_set_proxy_settings(m_session, WEBKIT_NETWORK_PROXY_MODE_CUSTOM, settings);
        webkit_network_proxy_settings_free(settings);
    }
}

bool WebKitNet::Trust(const std::string& inHost, GTlsCertificate* inCertificate) const
{
    if (m_authorityFile.empty())
        return false;
    GTlsCertificate* const authority = g_tls_certificate_new_from_file(m_authorityFile.c_str(), nullptr);
    if (!authority)
        return false;
    GSocketConnectable* const identity = g_network_address_new(inHost.c_str(), 443);
    // Checks the host's name and the dates as well as the issuer; one fault is enough to refuse.
    const GTlsCertificateFlags faults = g_tls_certificate_verify(inCertificate, identity, authority);
    g_object_unref(identity);
    g_object_unref(authority);
    if (faults != 0)
        return false;
    // This holds for later loads, so the caller has to load the address again.
    webkit_network_session_allow_tls_certificate_for_host(m_session, inCertificate, inHost.c_str());
    return true;
}

}
