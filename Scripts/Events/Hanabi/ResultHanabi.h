/*
 * Declares the result step of this event, which keeps the map and the battle's event data together
 * for its whole life. The public overrides are the stages that the result flow calls, and the
 * private methods build the reward lines and play them. The small predicates below decide which
 * course is taken.
 */
#pragma once

#include "Scripts/Events/Hanabi/QuestMapRewardHanabi.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class HanabiData;
class QuestMapHanabiNew;

// After a battle of the fireworks event: its points, the target that they have reached, and the settlement at the end.
class ResultHanabi final : public ResultEvent {
public:
    ResultHanabi(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);
    // Defined in the source file, where the two classes that are only forward declared here are
    // complete, so the Shared members can release them.
    ~ResultHanabi() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    // A won last battle is not enough: the party must also have lost or be forced home.
    bool IsFinish() const override { return isMapFinished() && isReturnHome(); }
    bool IsRewardAvailable() const override { return true; }
    Task<> PlayReward(CancellationToken inToken) override;
    Shared<ContinuePopupArguments> GetContinuePopupArguments() override;
    Task<> HomeSallyProcess(CancellationToken inToken) override;
    Task<> RestartMapProcess(CancellationToken inToken) override;

private:
    using Ending = QuestMapRewardHanabiData::ReturnTypeEnum;

    std::optional<std::string> orientationLink() const override;
    bool isMapFinished() const { return m_arguments->Finish().is_finish; }
    bool isReturnHome() const { return !isWin() || IsNeedToForceReturnToHome(); }

    void addPointMessage();
    void addInjuryMessage();
    void showStatus();
    HanabiCompleteData completeData() const;
    Task<> playCommonReward(Ending inEnding, CancellationToken inToken);
    Task<> playCompleteReward(CancellationToken inToken);
    Task<> playFinalReward(CancellationToken inToken);
    Task<> playInjury(CancellationToken inToken);
    Task<> playAchievement(CancellationToken inToken);

    const Shared<QuestMapHanabiNew> m_hanabiQuestMap;
    const Shared<const HanabiData> m_hanabiData;
    Ref<GameObject> m_finalPointPrefab; // once the sortie has ended
};

}
