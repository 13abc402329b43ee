#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Home/Login/HomeRecollectionSteps.h"

// Swords that were earned away from home join the player.
namespace Morvek {

// The running event's reward. The screen stays dark, unless an event's sortie waits.
class HomeRewardSwordAdv final : public AbstractHomeLoginProcess {
public:
    // The player has confirmed the dialog that announces it.
    const Observable<Unit>& OnClickPopupAsObservable() const { return m_onClickPopupButtonSubject; }

private:
    Task<> execute(CancellationToken inToken) override;
    static Task<> startAdv(CancellationToken inToken);

    Subject<> m_onClickPopupButtonSubject;
};

// The reward of a mission of the parallel past.
class HomeRewardParallelPastSwordAdv final : public AbstractHomeLoginProcess {
public:
    explicit HomeRewardParallelPastSwordAdv(int inMissionId) : m_missionId(inMissionId) { }

private:
    Task<> execute(CancellationToken inToken) override;
    Task<> receiveMission(CancellationToken inToken);

    int m_missionId;
};

// An event's special clear: its reward and then its stories, with the room blacked out between them.
class HomeKofuSpecialClearEvent final : public AbstractHomeLoginProcess {
public:
    HomeKofuSpecialClearEvent(Shared<HomeRewardSwordAdv> inReward, Shared<HomeRecollectionAdv> inRecollection)
        : m_reward(std::move(inReward)), m_recollection(std::move(inRecollection))
    {
    }

    std::vector<Asset> GetAssetList() override;

private:
    Task<> execute(CancellationToken inToken) override;

    Shared<HomeRewardSwordAdv> m_reward;
    Shared<HomeRecollectionAdv> m_recollection;
};

}
