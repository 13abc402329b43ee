#pragma once

#include "Engine/Core/Log.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek::MorvekDebug {

class BootDebugPanelMemoryInfo;

// The testers' overlay: a strip with the user's id, the frame rate and the memory in use, and a menu with the log. From
// the scene that places it, it stays over all others and through restarts; only its buttons and its menu take touches.
class BootDebugPanel final : public SingletonMonoBehaviour<BootDebugPanel> {
    COMPONENT(BootDebugPanel, Component)
public:
    static constexpr const char* INFO_UID_PREFIX = "UID:";
    static constexpr const char* INFO_FPS_PREFIX = "FPS:";
    static constexpr size_t LOG_AMOUNT = 200; // lines that are kept

    bool IsInfoPanelVisible() const { return m_infoPanelGO->IsActiveSelf(); }
    void SetInfoPanelVisible(bool inIsVisible); // the menu goes with it

private:
    using LogData = LogLine;

    void awake() override;
    void start() override;
    void update() override;
    void onDestroy() override;

    void updateUserId(const std::string& inSceneName);

    void onShowDebugMenuButtonClicked();
    void onShowLogButtonClicked();
    void onClearLogButtonClicked();
    void handleLog(const LogData& inLine);
    bool isLogShown() const { return m_debugMenuGO->IsActiveSelf() && m_loggerGO->IsActiveSelf(); }
    void remakeLogRows(); // there are none while the log isn't seen
    void addSingleLog(const LogData& inLine);

    Ref<GameObject> m_infoPanelGO;
    Ref<Text> m_infoUidText, m_infoFpsText;
    Ref<BootDebugPanelMemoryInfo> m_memoryInfoManaged, m_memoryInfoEngine; // the heap, and the textures
    Ref<Button> m_showDebugMenuButton, m_showLogButton, m_clearLogButton;
    Ref<GameObject> m_debugMenuGO, m_loggerGO;
    Ref<GameObject> m_logContentTransform, m_logItemPrefabGO;

    double m_prevInfoUpdateTime = 0;
    int m_fpsFrameCount = 0; // since then
    std::string m_userId;
    std::deque<LogData> m_logDataList; // the oldest first
    std::optional<int> m_logListener;
};

}
