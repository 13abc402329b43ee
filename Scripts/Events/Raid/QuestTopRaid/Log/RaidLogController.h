#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"

namespace Morvek {

class Asset;
class RaidLogScrollView;

// Asks every few seconds how the raid stands, and writes its report into two lists. It rests while something covers the
// battlefront, and asks no more once the server has said that what the screen shows is out of date.
class RaidLogController final : public Component {
    COMPONENT(RaidLogController, Component)
public:
    // Counted: the log rests while anybody holds one.
    class [[nodiscard]] Pause : public Counted {
    public:
        explicit Pause(RaidLogController& inLog) : m_log(&inLog) { ++inLog.m_pauseRefCount; }
        ~Pause() override;

    private:
        Ref<RaidLogController> m_log;
    };

    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void Initialize(const ControllerRaid::RReport& inReport, std::string inProgressCode);
    void StopLogProcess() { m_logTokenSource.Cancel(); }

    const Observable<SallyRaidCurrentInfo>& RaidCurrentInfoUpdateObservable() const { return m_currentInfoUpdate; }
    const Observable<Unit>& DataModifiedObservable() const { return m_dataModified; }
    bool IsDataModified() const { return m_isDataModified; } // it may have been told before anybody listened

private:
    void onDestroy() override { StopLogProcess(); }
    void updateLog(const ControllerRaid::RReport& inReport);
    Task<> poll(CancellationToken inToken);
    Task<> feed(CancellationToken inToken);
    void addActivity(const std::string& inText);

    float m_logUpdateTime = 5;
    float m_logAddItemInterval = 3;
    int m_systemLogMaxItemCount = 10, m_activityLogMaxItemCount = 30;
    Ref<GameObject> m_systemReportGO, m_activityReportGO; // where the lists are made

    Ref<GameObject> m_commonScrollViewPrefab, m_raidLogScrollContentPrefab, m_raidLogScrollItemPrefab;
    Ref<RaidLogScrollView> m_systemLogScrollView, m_activityLogScrollView;
    std::deque<std::string> m_logAddItemQueue;
    std::string m_progressCode;
    int m_pauseRefCount = 0;
    bool m_isDataModified = false;
    CancellationSource m_logTokenSource;
    Subject<SallyRaidCurrentInfo> m_currentInfoUpdate;
    Subject<> m_dataModified;
};

}
