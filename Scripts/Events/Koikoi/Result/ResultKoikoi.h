/*
 * Declares the event part of the result screen for flower cards, which the result flow drives
 * through overrides of ResultEvent. Two values outlive a single call: the way home that
 * PlayReward() settles for FinishProcess(), and the cancellation source that ties the healing
 * animation to the popup's buttons. The map object does the healing and the larger effects, while
 * this class orders them around the shared panels of the result.
 */
#pragma once

#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"
#include "Scripts/Events/Koikoi/Result/QuestMapRewardKoikoi.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class KoikoiData;
class KoikoiMapUITopContentView;

// The result of a battle for flower cards: the cards and hands it has brought come within the map's rewards, and what
// the hands heal in the continue popup.
class ResultKoikoi final : public ResultEvent {
public:
    ResultKoikoi(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);
    // Defined in the .cpp, where the classes that are only declared above are complete.
    ~ResultKoikoi() override;

    std::string GetDropRewardText() const override;
    Task<> Initialize(CancellationToken inToken) override;

    // True even without items, since the reward step also plays the cards and the end of the
    // sortie.
    bool IsRewardAvailable() const override { return true; }
    Task<> PlayReward(CancellationToken inToken) override;
    Task<ReturnFinishType> FinishProcess(CancellationToken inToken) override;
    bool IsNeedToForceReturnToHome() const override { return m_questMapKoikoi->IsLeaderSeriouslyInjured(); }

    bool HasContinueTopUI() const override { return true; }
    Task<> ShowContinueTopUI(CancellationToken inToken) override;
    Task<> OnContinuePopupProcess(CancellationToken inToken) override;
    // Stops only the gauges started by OnContinuePopupProcess(). The healing itself has been
    // applied by then.
    void OnContinuePopupButtonClicked() override { m_recoverAnimation.Cancel(); }
    Task<> HomeSallyProcess(CancellationToken inToken) override;
    Task<> OnResultEnd(CancellationToken inToken) override;

protected:
    std::optional<std::string> orientationLink() const override;

private:
    using Ending = QuestMapRewardKoikoiData::ReturnTypeEnum;

    // The health of a sword, and the soldiers that each of its slots has left.
    struct SwordHpData {
        int hp = 0;
        // One entry per slot in slot order, with 0 where no equipment is found.
        std::vector<int> soldiers;
    };

    Task<> playRewards(Ending inEnding, bool inHasCards, CancellationToken inToken);
    Task<> playKoikoiBattleResult(CancellationToken inToken);
    Task<ReturnFinishType> playAchievement(CancellationToken inToken);
    void hideBattleResult();

    void addBackHomeText(bool inIsLeaderInjury);

    std::map<int, SwordHpData> getCurrentSwordHpData() const;
    Task<> playRecoverAnimation(QuestMapKoikoiNew::RecoverResult inRecovered, std::map<int, SwordHpData> inBefore,
                                CancellationToken inToken);

    const Shared<QuestMapKoikoiNew> m_questMapKoikoi;
    const Shared<const KoikoiData> m_koikoiData;
    Ref<KoikoiMapUITopContentView> m_topContentView;
    // Stays None while the sortie goes on.
    ReturnFinishType m_returnFinishType = ReturnFinishType::None;
    CancellationSource m_recoverAnimation;
};

}
