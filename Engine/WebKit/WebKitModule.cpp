#include "Engine/WebKit/WebKitPage.h"

namespace Engine {

namespace {

class WebKitModule final : public WebModule {
public:
    WebKitModule()
    {
        wpe_loader_init("libWPEBackend-fdo-1.0.so.1");
        wpe_fdo_initialize_shm();
    }

    std::unique_ptr<WebModulePage> Open(const Settings& inSettings, WebModulePage::Listener inListener) override
    {
        std::shared_ptr<WebKitNet> net = m_net.lock();
        if (!net || m_settings != inSettings) {
            m_settings = inSettings;
            m_net = net = std::make_shared<WebKitNet>(inSettings);
        }
        return std::make_unique<WebKitPage>(std::move(net), std::move(inListener));
    }
    void Iterate() override { g_main_context_iteration(nullptr, TRUE); }
    void Wake() override { g_main_context_wakeup(nullptr); }

private:
    Settings m_settings;
    std::weak_ptr<WebKitNet> m_net; // it goes with its last page, and takes its processes along
};

}

WebModule* MakeWebModule() { return new WebKitModule; }

}
