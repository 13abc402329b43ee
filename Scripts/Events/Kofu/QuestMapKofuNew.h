#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"

namespace Morvek {

class KofuAvoidEnemiesStageController;
class KofuData;
class KofuMapUi;
class KofuTowerDefenseController;
class MapManager;

// The survey that becomes a defence. Its stages share the survey's steps; before the player's tap the enemies act, and
// whom they reach must fight before anything else.
//
// QuestMapKofuNew.cpp has the start-up, taps, moves and squares; QuestMapKofuStages.cpp what happens before the tap.
class QuestMapKofuNew final : public QuestMapResearchNew {
public:
    static constexpr int LAST_INTERRUPT_TILE = 32; // the patrols don't follow beyond it
    static constexpr int LAST_BOSS_WEEK_1 = 35, LAST_BOSS_WEEK_2_OR_MORE = 36;

    QuestMapKofuNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapKofuNew() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeSceneApi(CancellationToken inToken) override;
    void InitializeSquareSprites() override;
    Task<> ForwardProcess(CancellationToken inToken) override;
    void SetForwardAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartMovingHorse(int inNextSquareId, CancellationToken inToken) override;
    Task<> MapSquareProcess(CancellationToken inToken) override;
    void SetBattleData(const BattleBattleApi& inReply) override;
    void ResetBackGroundMap() override;

    // ---- For the controllers of its stages.
    MapHolder& Holder() const;
    MapManager& Board() const;
    int MasterCategoryOf(int inSquareId) const { return getSquareCategory(inSquareId); }
    void RaisePiece() const; // above everything that has come onto the board
    void PlayEnemyMoveSE() const;

private:
    // ---- The survey's steps, as this one has them.
    AbstractResearchMapUi& ownPanel() const override;
    void setAfterInitializeMap(int inLayerId) override;
    Task<> finishTapFlow(CancellationToken inToken) override;
    Task<> showMapUI(CancellationToken inToken) override;
    bool getInterruptData() override;
    Shared<ResearchCommonPopup::Arguments> getReturnToHomeData() override;
    Task<bool> askToLeave(CancellationToken inToken) override;
    Task<> changeMapAnimation(int inCategory, int inSquareId, int inLayerId, int inStage,
                              CancellationToken inToken) override;
    void addChangeMapAsset(std::vector<Asset>& ioAssetList) override;
    Task<> setAfterChangeMap(CancellationToken inToken) override;
    void resetDataAtChangeMap() override;
    void ChangeUiActive(bool inIsActive) override;
    bool canForceShowDicePopup() const override;
    bool checkIsReturnEncountAvailable() const override;
    void setForwardApiData(const AbstractSallyForwardApi& inReply) override;
    std::vector<int> getHorseSeveralSquareMovement() const override;
    Task<> showSquareEventIconAfter(CancellationToken inToken) override;
    int getBgmId() const override;

    KofuData& kofu() const;
    void initializeController();
    void setFoxInfo();
    void postInitializeToStage3and4();
    Task<bool> isChoiceTakenBack(CancellationToken inToken);
    Task<bool> tapTowerDefenseProcess(CancellationToken inToken);
    Task<> executeBeforeBattleRecollection(CancellationToken inToken);

    // ---- Before the tap. The bools say that the step goes on without one.
    Task<> prepareDefense(CancellationToken inToken);
    bool checkWarp();
    Task<bool> showMapUITowerDefense(CancellationToken inToken);
    Task<bool> playEnemyPhase(CancellationToken inToken);
    Task<bool> showMapUISneak(CancellationToken inToken);
    Task<bool> playPatrols(CancellationToken inToken);
    Task<> restartMap(CancellationToken inToken);
    Task<bool> interruptMap(CancellationToken inToken);
    Task<> EncountMoveEnemy(Maybe<ControllerSally::RScout> inEncounter, CancellationToken inToken);

    Ref<KofuMapUi> m_mapUiClass;
    Ref<AudioClip> m_enemyMoveSE;
    Ref<KofuTowerDefenseController> m_towerDefenseController;           // from the second stage on,
    Ref<KofuAvoidEnemiesStageController> m_avoidEnemiesStageController; // and from the third

    // Of this visit to the map.
    std::vector<int> m_storeSneakIsInterruptList; // checkpoints that have offered the way home
    int m_previousTileId = 0;                     // where the player chose to wait
    bool m_isLinkForward = false;                 // along the bases
    bool m_isForwardFromStage2ToStage3 = false;
    bool m_isForwardSkipped = false; // an enemy has brought this step's battle
};

}
