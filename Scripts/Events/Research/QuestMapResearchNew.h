#pragma once

#include "Scripts/Events/Research/ResearchCommonPopup.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

class AbstractResearchMapUi;
class CommonResearchPartyMapUi;
class FogAreaManager;
class MapScrollPathManager;
class ResearchData;
class TransferLight;
class WarpGateManager;
struct BaseVoiceData;
enum class ResearchInjury;

// The map of every survey. The piece moves as long as it has movement points, which dice give, and the player taps each
// square; several layers of board follow one another. No event runs on this class alone: a variant derives its own, and
// overrides the steps marked as its own below.
//
// The files: QuestMapResearchNew.cpp has the start-up, the order of a step and its square; QuestMapResearchDice.cpp
// dice and taps; QuestMapResearchLayers.cpp boards, fog and gate; QuestMapResearchLeaving.cpp stories and the ways
// home.
class QuestMapResearchNew : public QuestMapEventNew {
public:
    QuestMapResearchNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapResearchNew() override;

    bool IsScreenshotAvailable() const override { return false; }
    Task<> InitializeSceneApi(CancellationToken inToken) override;
    std::string GetMapPrefabPath() const override { return {}; } // each layer is loaded as it is needed
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    void InitializeSquareSprites() override;
    std::string GetMapTitleName() const override;
    void BeforeMapStartFlow() override;
    Task<> MapStartFlowProcess(CancellationToken inToken) override;
    Task<> MapSquareProcess(CancellationToken inToken) override;
    void ReturnToHome(bool inDoFadeOut) override;

    // ---- For the stages and results of the variants.
    void SetSelectedTileCategoryId(int inSquareId);
    void ChangeTitleGoActive(bool inIsActive); // the name of the stage
    // The board follows the piece, or for a while something else. On one that doesn't scroll nothing is seen of it.
    void UpdateScrollPosition();
    void MoveScrollPosByMoveObj(GameObject& inObject);
    void ResetMoveScrollPosByMoveObj();
    MapScrollPathManager* ScrollingBoard() const { return m_scrollingBoard.Get(); } // none: the board fits the screen
    // The screen stays dark after the last one, unless it is to come back.
    static Task<> PlaySuccessiveRecollection(std::vector<ControllerSally::RScene> inSceneList, bool inIsAfterFadeIn,
                                             CancellationToken inToken);
    // A line that slides in over the map; nothing without a voice.
    Task<> AdvQuestMapRightInOutStart(std::optional<BaseVoiceData> inVoice, CancellationToken inToken);
    Task<> AdvQuestMapLeftInOutStart(std::optional<BaseVoiceData> inVoice, CancellationToken inToken);

protected:
    enum class TapStatus {
        TapAvailable,
        SkipOnShowMapUI, // the step goes on by itself
        TapNoMovementCost,
        TapComplete, // the square is chosen, or the server chooses
    };

    int getBgmId() const override; // a stage may have music of its own

    // ---- A variant's own.
    virtual AbstractResearchMapUi& ownPanel() const = 0; // it comes and goes with the survey's
    virtual void setAfterInitializeMap(int inLayerId);
    virtual void addProcessInInitializeForReturnIdle(); // the squares as the last reply has them
    virtual Task<> finishFirstSallyRecollection(CancellationToken inToken);
    virtual std::vector<int> squaresToShow() const; // of the next ones: the view scrolls to the nearest
    virtual Task<bool> canGoTo(int inSquareId, CancellationToken inToken); // or tells why not
    virtual Task<> finishTapFlow(CancellationToken inToken);
    virtual std::string speakerName(const BaseVoiceData&) const { return {}; } // empty: the sword's own
    virtual bool getInterruptData();                                           // whether to offer the way home here
    virtual Shared<ResearchCommonPopup::Arguments> getReturnToHomeData();
    virtual Task<bool> askToLeave(CancellationToken inToken); // the player's answer to that
    virtual ResearchInjury injuryInWay() const;               // of this step
    virtual bool isNoCostAutoMove() const; // the earlier map throws no die where the server alone leads on
    virtual Task<> setSpecialBossIconEffectByCategoryId(int inCategory, CancellationToken inToken);
    virtual Task<> changeMapAnimation(int inCategory, int inSquareId, int inLayerId, int inStage,
                                      CancellationToken inToken);
    virtual void addChangeMapAsset(std::vector<Asset>& ioAssetList) { }
    virtual Task<> setAfterChangeMap(CancellationToken inToken) { return {}; }
    virtual void resetDataAtChangeMap();
    virtual void ChangeUiActive(bool inIsActive) { }
    virtual bool canForceShowDicePopup() const;
    virtual bool checkIsReturnEncountAvailable() const;
    virtual Task<> showReturnEncountUI(CancellationToken inToken);

    // ---- What they override of the base.
    bool isReturnToMapUIEvent() const override { return true; }
    void setForwardApiParameterData(FormFields& ioFields) const override;
    void setForwardApiData(const AbstractSallyForwardApi& inReply) override;
    int getCategory(int inSquareId) const override;
    Task<> showMapUI(CancellationToken inToken) override;
    Task<> hideMapUI(CancellationToken inToken) override;
    void setItemObtained() override;
    Shared<AdvGetResourceData> getAdvGetResourceData() const override;
    std::string getDicePrefab() const override;

    // ---- Steps for the variants.
    static bool isOnEarlierMap(); // which asks and tells some things in its own way
    void updateActionPointAmount();
    int originCategoryId(int inSquareId) const; // before it is replaced by the one that is shown
    int GetApiCurrentSquareCategory() const;
    bool checkIsFirstTile() const { return CurrentSquareId < 2; }
    bool checkFirstFoxSally() const;
    void goOnWithoutTap(TapStatus inStatus = TapStatus::SkipOnShowMapUI); // if there are points for it
    bool isWarpDue() const;                                               // the last reply leads to another board
    bool isBeforeLastBoss(int inBefore, int inBoss) const;                // he comes next, or is here
    void setMapTitle();
    std::string getMapName(int inLayerId) const;
    void initializeMap(GameObject& inPrefab, int inLayerId);
    void placePiece(int inSquareId); // without a move
    // Marks on the squares of a move that leads over several. Unless they are loaded there are none.
    void addRouteMarkLoad(std::vector<Asset>& ioAssetList);
    void markRoute(const std::vector<int>& inSquareIds);
    void clearRoute();
    // Light that carries the party to a square. It is loaded with the step.
    void addTransferLoad(std::vector<Asset>& ioAssetList);
    Task<> playTransfer(int inFromSquareId, int inToSquareId, CancellationToken inToken);
    Task<> executeFogEffect(CancellationToken inToken);
    Task<> executeAfterBattleRecollection(CancellationToken inToken);
    void setLockOrUnLockMap(bool inIsLocked);
    Task<> loadForMap(std::vector<Asset> inAssetList, CancellationToken inToken) const;

    ResearchData& research() const;

    Ref<CommonResearchPartyMapUi> commonMapUI;
    TapStatus m_isTapWaitAvailable = TapStatus::TapAvailable;
    bool isChangeMap = false; // from the change of layer to the next tap
    Ref<SpriteAtlas> sceneSpriteAtlas;

private:
    // ---- The panels.
    Task<> initializeUIAtStart(CancellationToken inToken);
    Task<> showUI(CancellationToken inToken);

    // ---- The step.
    Task<> playOpening(CancellationToken inToken);
    Task<> chooseSquare(CancellationToken inToken);

    // ---- Dice and taps.
    Task<> diceThrowProcess(bool inIsPaid, CancellationToken inToken);
    Task<> showDicePopup(CancellationToken inToken);
    Task<> forceShowUIWithPopup(CancellationToken inToken);
    void activateTap();
    void onPressTapTile(int inSquareId);
    Task<> onPressTapFlow(CancellationToken inToken);
    Task<> showShortcutProcess(CancellationToken inToken);
    void setMoveObj(GameObject& inObject);

    // ---- Layers.
    void addFogLoads(std::vector<Asset>& ioAssetList);
    void addGateLoad(std::vector<Asset>& ioAssetList);

    // ---- Leaving.
    Task<> ShowTips(CancellationToken inToken);
    Task<> ExecuteReturnToHomeCoroutine(CancellationToken inToken);
    Task<> showReturnToHomeInterruptPopup(CancellationToken inToken);
    Task<> showInjuredLeaderPopup(CancellationToken inToken);
    Task<> ExecuteBreak(CancellationToken inToken);

    Ref<FogAreaManager> m_fogManager;
    Ref<WarpGateManager> m_warpManager;
    Ref<MapScrollPathManager> m_scrollingBoard;
    Ref<GameObject> m_titleGo;
    Ref<GameObject> m_routeTileEffectPrefabGO;
    Ref<TransferLight> m_transferLight;
    std::vector<Ref<GameObject>> m_routeTileEffectGOList;
    int m_currentMapActivated = 0; // the layer that is shown
    bool m_isTapFlowDone = false;
    bool m_isKakinDice = false;
};

}
