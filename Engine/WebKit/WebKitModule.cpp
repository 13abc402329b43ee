#include "Engine/WebKit/HostTunnel.h"
#include "Engine/WebKit/WebKitPage.h"

namespace Engine {

namespace {

class WebKitModule final : public WebModule {
public:
    explicit WebKitModule(const Settings& inSettings) : m_authorityFile(inSettings.authorityFile)
    {
        wpe_loader_init("libWPEBackend-fdo-1.0.so.1");
        wpe_fdo_initialize_shm();
        WebKitWebsiteDataManager* const data = webkit_website_data_manager_new_ephemeral();
        std::string proxy = inSettings.proxy;
        if (!inSettings.places.empty() && proxy.empty())
            proxy = m_tunnel.emplace(inSettings.places).Address();
        if (!proxy.empty()) {
            WebKitNetworkProxySettings* const settings = webkit_network_proxy_settings_new(proxy.c_str(), nullptr);
            webkit_website_data_manager_set_network_proxy_settings(data, WEBKIT_NETWORK_PROXY_MODE_CUSTOM, settings);
            webkit_network_proxy_settings_free(settings);
        }
        m_context = webkit_web_context_new_with_website_data_manager(data);
        g_object_unref(data);
    }
    ~WebKitModule() override { g_object_unref(m_context); }

    std::unique_ptr<WebModulePage> Open(WebModulePage::Listener inListener) override
    {
        return std::make_unique<WebKitPage>(m_context, m_authorityFile, std::move(inListener));
    }
    void Turn() override { g_main_context_iteration(nullptr, TRUE); }
    void Wake() override { g_main_context_wakeup(nullptr); }

private:
    std::string m_authorityFile;
    std::optional<HostTunnel> m_tunnel;
    WebKitWebContext* m_context;
};

}

WebModule* MakeWebModule(const WebModule::Settings& inSettings) { return new WebKitModule(inSettings); }

}
