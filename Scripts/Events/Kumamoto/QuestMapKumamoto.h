#pragma once

#include "Scripts/Events/Research/QuestMapResearchNew.h"

namespace Morvek {

class KumamotoBoard;
class KumamotoData;
class KumamotoMapUi;

// The survey of a locked castle. What differs from others: some squares are closed until a gate is reached, the boss
// of the keys waits for four of them, and what this draws on its boards (KumamotoBoard).
class QuestMapKumamoto final : public QuestMapResearchNew {
public:
    QuestMapKumamoto(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapKumamoto() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    void InitializeSquareSprites() override;
    void SetForwardAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartMovingHorse(int inNextSquareId, CancellationToken inToken) override;
    Task<> MapSquareProcess(CancellationToken inToken) override;
    void ResetBackGroundMap() override;
    Task<> PlayRecollection(int inSceneId, CancellationToken inToken) override;

    using QuestMapResearchNew::getSquareCategory; // on the board, whatever the survey has made of it

private:
    // ---- The survey's steps, as this one has them.
    AbstractResearchMapUi& ownPanel() const override;
    Task<> showMapUI(CancellationToken inToken) override;
    Task<bool> canGoTo(int inSquareId, CancellationToken inToken) override;
    std::string speakerName(const BaseVoiceData& inVoice) const override;
    bool getInterruptData() override;
    Shared<ResearchCommonPopup::Arguments> getReturnToHomeData() override;
    void resetDataAtChangeMap() override;
    Task<> setAfterChangeMap(CancellationToken inToken) override;
    int getCategory(int inSquareId) const override;
    void setForwardApiData(const AbstractSallyForwardApi& inReply) override;
    void setEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory) override;
    int getBgmId() const override;

    KumamotoData& kumamoto() const;
    bool isWarpBossBeaten() const;
    bool hasOpenedStage() const;
    Task<> showChangedBoard(CancellationToken inToken);
    Task<> playWhatHappened(CancellationToken inToken);

    Ref<KumamotoMapUi> m_mapUiClass;
    Shared<KumamotoBoard> m_board; // from the start-up on
    int m_beforeSquareId = 0;      // the one that a transfer leaves
};

}
