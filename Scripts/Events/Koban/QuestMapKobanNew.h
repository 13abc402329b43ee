#pragma once

#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

class KobanData;
class KobanMapUi;
class NextEventSortie;

// A floor of the gold-coin event. Its leader ends no sortie: the continue popup leads on to the next floor.
class QuestMapKobanNew final : public QuestMapEventNew {
public:
    QuestMapKobanNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapKobanNew() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    void BeforeMapStartFlow() override;
    void SetForwardAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartMovingHorse(int inNextSquareId, CancellationToken inToken) override;
    Task<> MovingHorseFlow(CancellationToken inToken) override;
    Task<> MapSquareProcess(CancellationToken inToken) override;

    Shared<ContinuePopupArguments> GetContinuePopupArguments() override;
    Shared<ContinuePopupArguments> AppendMapUI(Shared<ContinuePopupArguments> inArguments) override;
    void SetFloorChoices(ContinuePopupArguments& ioArguments) const; // what a beaten leader changes in that popup
    Task<> RestartEventSallyFromContinue(CancellationToken inToken) override;
    Task<> SpecialContinueFromContinue(CancellationToken inToken) override;

    // ---- For the earlier map.
    int BonusSwordBaseId = 0; // who alone shows the finds with a bonus; 0: anybody
    void HideTreasureBox();
    Task<> BeginNextFloor(int inUseItemId, CancellationToken inToken); // 0: without an item

private:
    std::optional<std::string> orientationLink() const override;
    bool hasSceneStartVoice() const override;
    Task<> playSceneStartVoice(CancellationToken inToken) override;
    Task<> showMapUI(CancellationToken inToken) override;
    Shared<SwordBaseData> getRandomSword() const override;
    void setItemObtained() override;
    std::string getItemRecieveText(int inCount, int inItemType, int inItemId) const override;
    std::string getItemName(int inItemType, int inItemId) const override;
    void setForwardApiParameterData(FormFields& ioFields) const override;

    KobanData& koban() const;
    Task<> startOpenTreasureBox(CancellationToken inToken);
    Task<> transferAnimation(CancellationToken inToken);
    Task<> confirmContinueEventSally(CancellationToken inToken);

    Ref<GameObject> m_kobanMapUiPrefab;
    Ref<KobanMapUi> m_kobanMapUi; // only in a campaign
    Ref<AudioClip> m_bossDropVoice;
    Ref<GameObject> m_treasureBoxGO;
    Ref<GameObject> m_transferHorseMovingSourceGO, m_transferHorseTargetGO;
    const Shared<NextEventSortie> m_nextFloor;
};

}
