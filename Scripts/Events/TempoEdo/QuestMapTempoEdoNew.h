#pragma once

#include "Scripts/Events/Research/QuestMapResearchNew.h"

namespace Morvek {

class TempoEdoChoiceSword;
class TempoEdoData;
class TempoEdoMapUi;

// The survey in which mines are searched for: hints lie on the squares, each step has its price and its route, and when
// all is found, light carries the party on. Before the first step one of two swords is asked to come along.
class QuestMapTempoEdoNew final : public QuestMapResearchNew {
public:
    static constexpr const char* CHOICE_SWORD_ADV_NAME = "ChoiceSwordAdv";

    QuestMapTempoEdoNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapTempoEdoNew() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    void SetupTilesToTap() override;
    void SetForwardAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartMovingHorse(int inNextSquareId, CancellationToken inToken) override;
    Task<> MapSquareProcess(CancellationToken inToken) override;
    bool IsBossTile() const override;
    void ResetBackGroundMap() override;

private:
    // ---- The survey's steps, as this one has them.
    AbstractResearchMapUi& ownPanel() const override;
    void setAfterInitializeMap(int inLayerId) override;
    Task<> finishFirstSallyRecollection(CancellationToken inToken) override;
    std::vector<int> squaresToShow() const override;
    Task<> finishTapFlow(CancellationToken inToken) override;
    Task<> showMapUI(CancellationToken inToken) override;
    bool getInterruptData() override;
    Shared<ResearchCommonPopup::Arguments> getReturnToHomeData() override;
    ResearchInjury injuryInWay() const override;
    bool isNoCostAutoMove() const override;
    Task<> changeMapAnimation(int inCategory, int inSquareId, int inLayerId, int inStage,
                              CancellationToken inToken) override;
    Task<> playStoriesOfStep(CancellationToken inToken);
    void addChangeMapAsset(std::vector<Asset>& ioAssetList) override;
    void resetDataAtChangeMap() override;
    Task<> setAfterChangeMap(CancellationToken inToken) override;
    void ChangeUiActive(bool inIsActive) override;
    void setForwardApiData(const AbstractSallyForwardApi& inReply) override;
    std::vector<int> getHorseSeveralSquareMovement() const override;
    int getBgmId() const override;

    TempoEdoData& tempoEdo() const;
    bool isFirstSallyResume() const;
    void addChoiceLoad(std::vector<Asset>& ioAssetList);
    void setHints();
    Task<> playWhatHappened(CancellationToken inToken); // since the map was last seen

    Ref<TempoEdoMapUi> m_tempoEdoMapUI;
    Ref<TempoEdoChoiceSword> m_choiceSword; // none without a choice, or when it was made
    int m_beforeSquareId = 0;               // the one that a transfer leaves
    bool m_isSkip = false;                  // the price of this tap is agreed on
};

}
