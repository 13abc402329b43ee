/*
 * Runs an overlay that outlives its scene. The strip is refreshed from update about once a second,
 * the user's id follows scene loads, and log lines arrive through a listener. Lines are queued
 * whether or not they are seen, but become rows only while the menu and the logger are both
 * active, so the buttons that toggle these rebuild the rows from the queue.
 */
#include "Scripts/Debug/Panel/BootDebugPanel.h"

#include "Engine/Device/MemoryUse.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Debug/Panel/BootDebugPanelParts.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/BootPlugins.h"

namespace Morvek::MorvekDebug {

VIEW(BootDebugPanel, m_infoPanelGO, m_infoUidText, m_infoFpsText, m_memoryInfoManaged, m_memoryInfoEngine,
     m_showDebugMenuButton, m_showLogButton, m_clearLogButton, m_debugMenuGO, m_loggerGO, m_logContentTransform,
     m_logItemPrefabGO)

namespace {

constexpr double INFO_SECONDS = 1;

}

void BootDebugPanel::awake()
{
    // Loading the placing scene again brings a second copy. It leaves before it subscribes to
    // anything, so clicks and scene loads are not answered twice.
    if (Instance() != this) {
        Destroy(&GetGameObject());
        return;
    }
    GetGameObject().KeepAcrossScenes();
    BootPlugins::AddToSkipList(GetGameObject().Name());
    answer(m_showDebugMenuButton, &BootDebugPanel::onShowDebugMenuButtonClicked);
    answer(m_showLogButton, &BootDebugPanel::onShowLogButtonClicked);
    answer(m_clearLogButton, &BootDebugPanel::onClearLogButtonClicked);
    answer(Scenes::Loaded(), &BootDebugPanel::updateUserId); // of its own scene too, which is told before the start
}

void BootDebugPanel::start()
{
    m_prevInfoUpdateTime = Time::Now();
    m_infoUidText->SetText(INFO_UID_PREFIX);
    m_infoFpsText->SetText(INFO_FPS_PREFIX);
    m_memoryInfoManaged->SetName("Heap");
    // Below zero shows as "---" until the first refresh.
    m_memoryInfoManaged->SetInfo(-1, -1);
    m_memoryInfoEngine->SetName("Textures");
    m_memoryInfoEngine->SetInfo(-1, -1);
    m_logListener = Log::AddListener([this](const LogLine& line) { handleLog(line); });
}

void BootDebugPanel::onDestroy()
{
    // A copy that never started has no listener. One that did must remove it, since the listener
    // holds a bare pointer to this panel.
    if (m_logListener)
        Log::RemoveListener(*m_logListener);
}

void BootDebugPanel::SetInfoPanelVisible(bool inIsVisible)
{
    m_infoPanelGO->SetActive(inIsVisible);
    if (!inIsVisible)
        m_debugMenuGO->SetActive(false);
}

void BootDebugPanel::update()
{
    if (!IsInfoPanelVisible())
        return;
    ++m_fpsFrameCount;
    const double elapsed = Time::Now() - m_prevInfoUpdateTime;
    if (elapsed < INFO_SECONDS)
        return;
    m_infoUidText->SetText(INFO_UID_PREFIX + m_userId);
    // Divides by the time that really passed, not by the nominal second: 61 frames in 1.02 seconds
    // show as "FPS: 59.8".
    m_infoFpsText->SetText(Format("{} {:.1f}", INFO_FPS_PREFIX, m_fpsFrameCount / elapsed));
    const MemoryUse heap = MemoryUse::OfHeap(), textures = MemoryUse::OfTextures();
    m_memoryInfoManaged->SetInfo(heap.used, heap.most);
    m_memoryInfoEngine->SetInfo(textures.used, textures.most);
    m_fpsFrameCount = 0;
    m_prevInfoUpdateTime = Time::Now();
}

void BootDebugPanel::updateUserId(const std::string& inSceneName)
{
    // The boot scene forgets the id, so that a restart can show another user. Later loads read it
    // until it is no longer empty, and then keep it.
    if (inSceneName == SceneData::SCENE_BOOT)
        m_userId.clear();
    else if (m_userId.empty())
        m_userId = PlayerData::Current().UID;
}

void BootDebugPanel::onShowDebugMenuButtonClicked()
{
    m_debugMenuGO->SetActive(!m_debugMenuGO->IsActiveSelf());
    remakeLogRows();
}

void BootDebugPanel::onShowLogButtonClicked()
{
    m_loggerGO->SetActive(!m_loggerGO->IsActiveSelf());
    remakeLogRows();
}

void BootDebugPanel::onClearLogButtonClicked()
{
    m_logDataList.clear();
    remakeLogRows();
}

void BootDebugPanel::handleLog(const LogData& inLine)
{
    m_logDataList.push_back(inLine);
    // The 201st line pushes out the first. While the log is shown its row goes too, which keeps
    // rows and queue in step.
    const bool isOver = m_logDataList.size() > LOG_AMOUNT;
    if (isOver)
        m_logDataList.pop_front();
    if (!isLogShown())
        return;
    if (isOver)
        DestroyNow(m_logContentTransform->Children().front()); // at once: more lines may come in this frame
    addSingleLog(inLine);
}

void BootDebugPanel::remakeLogRows()
{
    // The loop ends only because DestroyNow shortens the list of children at once.
    while (!m_logContentTransform->Children().empty())
        DestroyNow(m_logContentTransform->Children().back());
    if (!isLogShown())
        return;
    for (const LogData& line : m_logDataList)
        addSingleLog(line);
}

void BootDebugPanel::addSingleLog(const LogData& inLine)
{
    GameObject& row = Clone(*m_logItemPrefabGO, m_logContentTransform.Get());
    // Shows the row even if its template is inactive.
    row.SetActive(true);
    row.GetComponent<BootDebugPanelLogItem>()->SetText(inLine.text, inLine.trace);
    row.GetComponent<BootDebugPanelLogItem>()->SetLevel(inLine.level);
}

}
