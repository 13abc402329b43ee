/*
 * Gives the result sequence of ResultEvent the content of one event, using the constructors of
 * that base class. The overrides cover two stretches: loading and playing the reward, then leaving
 * by the continue popup, to home, back to the map or by the special continue. Steps that take time
 * return a Task and carry a CancellationToken, while plain questions such as IsFinish answer at
 * once. The private tasks divide the playing into telop, drops, floor reward and voice.
 */
#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class KobanData;
class QuestMapKobanNew;

// After a battle of the gold-coin event: the coins' banner, what the floor gives, and the way to the next one.
class ResultKoban final : public ResultEvent {
public:
    using ResultEvent::ResultEvent;

    std::string GetDropRewardText() const override;
    std::string GetDropItemText(const std::string& inFormat, const ControllerSally::RReward& inDrop) const override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> Initialize(CancellationToken inToken) override;
    bool IsRewardAvailable() const override;
    Task<> PlayReward(CancellationToken inToken) override;
    Task<ReturnFinishType> FinishProcess(CancellationToken inToken) override;
    bool IsFinish() const override;

    Shared<ContinuePopupArguments> GetContinuePopupArguments() override;
    Task<> OnContinuePopupProcess(CancellationToken inToken) override;
    Task<> HomeSallyProcess(CancellationToken inToken) override;
    Task<> RestartMapProcess(CancellationToken inToken) override;
    Task<> SpecialContinueProcess(CancellationToken inToken) override;

private:
    std::optional<std::string> orientationLink() const override;
    TextInfoData::FoxSituation getFoxSituation() const override { return TextInfoData::FoxSituation::BattleResult; }

    const KobanData& koban() const;
    // An empty pointer is a normal answer here, so test it before use; koban() returns a reference
    // and has no such case.
    static Shared<QuestMapKobanNew> map(); // none on the other map
    // Null is how a missing drop is told.
    const ControllerSally::RReward* coinDrop() const;
    Task<> playRewardTelop(CancellationToken inToken);
    Task<> tellDrops(CancellationToken inToken);
    Task<> playResultReward(CancellationToken inToken);
    Task<> playClearVoice(CancellationToken inToken); // once

    Ref<GameObject> m_pointGetTelopPrefab; // with coins
    Ref<GameObject> m_resultContent;       // with a floor's rewards
    Ref<AudioClip> m_resultContentSe;
    Ref<AudioClip> m_clearVoice;
};

}
