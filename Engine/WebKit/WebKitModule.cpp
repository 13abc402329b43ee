#include "Engine/WebKit/WebKitPage.h"

namespace Engine {

namespace {

// WebKit shuts each page in, and from Debian 13 on it ends the whole program where the system forbids that, as some
// containers do. Pages go without there.
bool canShutPagesIn()
{
    const char* const words[] {"bwrap", "--unshare-all", "--ro-bind", "/", "/", "--proc", "/proc", "true", nullptr};
    int status = 0;
    return g_spawn_sync(nullptr, const_cast<char**>(words), nullptr,
                        GSpawnFlags(G_SPAWN_SEARCH_PATH | G_SPAWN_STDOUT_TO_DEV_NULL | G_SPAWN_STDERR_TO_DEV_NULL),
                        nullptr, nullptr, nullptr, nullptr, &status, nullptr)
        && status == 0;
}

class WebKitModule final : public WebModule {
public:
    WebKitModule()
    {
        if (!canShutPagesIn())
            g_setenv("WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS", "1", TRUE);
        wpe_loader_init("libWPEBackend-fdo-1.0.so.1");
        wpe_fdo_initialize_shm();
        // When the program ends, WebKit would destroy its default context on another thread than its own, and crash.
        g_object_ref(webkit_web_context_get_default());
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
