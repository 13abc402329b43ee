/*
 * Fills two scrolling lists from the server's raid report until its token is cancelled. The assets
 * asked for in SetAssetLoad must be loaded before Initialize, which dereferences the prefabs. From
 * then on two loops run side by side: poll asks the server and hands each report to updateLog,
 * which refills the queue, while feed shows the queue's lines one at a time. Both hold back while
 * the pause count is above zero.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Log/RaidLogController.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/Events/Raid/QuestTopRaid/Log/RaidLogScrollView.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

VIEW(RaidLogController, m_logUpdateTime, m_logAddItemInterval, m_systemLogMaxItemCount, m_activityLogMaxItemCount,
     m_systemReportGO, m_activityReportGO)

RaidLogController::Pause::~Pause()
{
    // A pause may outlive the log, and then there is no count left to lower.
    if (m_log)
        --m_log->m_pauseRefCount;
}

void RaidLogController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const auto add = [&](std::string_view name, Ref<GameObject>& place) {
        ioAssetList.emplace_back(AssetPathUtil::EventView(name), place);
    };
    add("ScrollBar/RaidScrollView", m_commonScrollViewPrefab);
    add("ScrollBar/SystemLogScrollContent", m_raidLogScrollContentPrefab);
    add("ScrollBar/RaidLogScrollItem", m_raidLogScrollItemPrefab);
}

void RaidLogController::Initialize(const ControllerRaid::RReport& inReport, std::string inProgressCode)
{
    m_progressCode = std::move(inProgressCode);
    const BaseScrollArgument arguments {.ScrollMovementType = ScrollMovement::Clamped};
    const auto makeList = [&](const Ref<GameObject>& parent) {
        return &BaseScrollView::CreateScrollView<RaidLogScrollView>(*m_commonScrollViewPrefab, *parent,
                                                                    *m_raidLogScrollContentPrefab, arguments);
    };
    m_systemLogScrollView = makeList(m_systemReportGO);
    m_activityLogScrollView = makeList(m_activityReportGO);
    updateLog(inReport);
    // The lists go as soon as the next scene is asked for, which may take its time.
    m_logTokenSource = CancellationSource {m_activityLogScrollView->DestroyToken()};
    poll(m_logTokenSource.Token()).Forget();
    feed(m_logTokenSource.Token()).Forget();
}

void RaidLogController::updateLog(const ControllerRaid::RReport& inReport)
{
    // Lines the previous report left unshown are dropped, even when this one has no activity.
    // Those of "first" are shown at once, those of "stream" wait for feed.
    m_logAddItemQueue.clear();
    if (inReport.activity) {
        m_logAddItemQueue.assign(inReport.activity->stream.begin(), inReport.activity->stream.end());
        for (const std::string& line : inReport.activity->first)
            addActivity(line);
    }
    // Counting down adds the oldest entry first, so the newest ends at the bottom: three entries
    // go in as 2, 1, 0. An empty report skips the loop.
    for (size_t i = inReport.system.size(); i-- > 0;) { // the newest comes first
        const auto& entry = inReport.system[i];
        m_systemLogScrollView->AddLogItem(LocalizeCultureUtil::ConvertToLocalTime(entry.Date().value_or(DateTime())),
                                          entry.text, *m_raidLogScrollItemPrefab, m_systemLogMaxItemCount);
    }
}

void RaidLogController::addActivity(const std::string& inText)
{
    m_activityLogScrollView->AddLogItem(ApptimeManager::Instance()->LocalNow(), inText, *m_raidLogScrollItemPrefab,
                                        m_activityLogMaxItemCount);
}

Task<> RaidLogController::poll(CancellationToken inToken)
{
    while (true) {
        const std::optional<SallyRaidCurrentInfo> info =
            co_await RequestManager::Instance()->PostPollingRequest<SallyRaidCurrentInfo>(
                "/sally/raid_current_info", {{"progress_code", m_progressCode}}, false, inToken);
        if (info && info->is_modified) {
            m_isDataModified = true;
            m_dataModified.Send();
            co_return;
        }
        // A request that brought nothing only costs this round; the next one follows after the
        // usual delay.
        if (info) {
            m_currentInfoUpdate.Send(*info);
            if (info->report)
                updateLog(*info->report);
        }
        co_await Delay(m_logUpdateTime, inToken, {.isScaled = false});
        // Checked after the delay, so a pause that begins and ends within it holds nothing up.
        co_await WaitUntil([this] { return m_pauseRefCount == 0; }, inToken);
    }
}

Task<> RaidLogController::feed(CancellationToken inToken)
{
    while (true) {
        co_await WaitUntil([this] { return m_pauseRefCount == 0 && !m_logAddItemQueue.empty(); }, inToken);
        // Taken out before the wait below, during which updateLog may replace the whole queue.
        const std::string line = std::move(m_logAddItemQueue.front());
        m_logAddItemQueue.pop_front();
        addActivity(line);
        co_await Delay(m_logAddItemInterval, inToken);
    }
}

}
