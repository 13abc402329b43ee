#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"

namespace Morvek {

class TosaData;
class TosaMapUi;
class TosaMoveBossIcon;

// The survey with the boss who walks. Before each tap the map shows what he has done since the last: how he came out,
// where he went, and which trap has caught him.
class QuestMapTosaNew final : public QuestMapResearchNew {
public:
    QuestMapTosaNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapTosaNew() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    void InitializeSquareSprites() override;
    Task<> MapSquareProcess(CancellationToken inToken) override;
    void SetBattleData(const BattleBattleApi& inReply) override;
    void ResetBackGroundMap() override;
    void SetupTilesToTap() override;
    bool IsBossTile() const override; // the boss's own squares don't count

private:
    // ---- The survey's steps, as this one has them.
    AbstractResearchMapUi& ownPanel() const override;
    void setAfterInitializeMap(int inLayerId) override;
    void addProcessInInitializeForReturnIdle() override;
    Task<> showMapUI(CancellationToken inToken) override;
    Task<> setAfterChangeMap(CancellationToken inToken) override;
    void ChangeUiActive(bool inIsActive) override;
    Task<> showReturnEncountUI(CancellationToken inToken) override;
    Task<> showSquareEventIconAfter(CancellationToken inToken) override;
    int getBgmId() const override;

    // ---- Before the tap.
    Task<> executeRestartCutin(CancellationToken inToken);
    Task<> executeTrapEffect(CancellationToken inToken);
    Task<> executeMoveBossInitAppearanceEffect(CancellationToken inToken);
    Task<> executeMoveBossMoveEffect(CancellationToken inToken);
    Task<> setMoveBossMoveEffect(CancellationToken inToken);
    Task<> setMoveBossStuckEffect(CancellationToken inToken);

    // ---- The boss's own piece.
    void setMoveBossIcon(); // once for each visit to the map, while he is out
    void showIconByInitialize();
    void setAfterBossIconAppearance();
    int getStartSquareId() const; // where he stands; 0: nowhere

    TosaData& tosa() const;

    Ref<TosaMapUi> m_mapUiClass;
    Ref<AudioClip> m_trapSetSE, m_trapCatchSE;
    Ref<GameObject> m_bossIconPrefabGO;
    Ref<TosaMoveBossIcon> m_moveBossIcon;
    bool m_isLoadBossIcon = false;
    bool m_isMoveBossAppearance = false; // he has been seen
    bool m_isFightWithBoss = false;      // the last battle
};

}
