#pragma once

#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapScreenshot.h"
#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"
#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Camera;
}

namespace Morvek {

class PreBattle;

// What both quest maps are: a scene with the parts of MapHolder, which asks a setter all that differs between the kinds
// of sortie, shows the board, and leads an encounter into the battle and back. Each map adds its own order of things.
class AbstractQuestMap : public AbstractScene, public IQuestMap {
    COMPONENT(AbstractQuestMap, AbstractScene)
public:
    using MapHolder = Morvek::MapHolder;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

    Shared<AbstractQuestMapSetter> QuestMapCommon;
    QuestMapScreenshot Screenshot;

    MapHolder& MapCommon() const override { return *m_mapcommon; }
    AbstractSallyData& SallyData() const override { return QuestMapCommon->SallyData(); }
    QuestMapNewStage& NewStage() const override;
    QuestMapMovie& Movie() const override;
    Camera& ScreenCamera() const;

    bool IsPowerfulAppear() const override { return QuestMapCommon->IsPowerfulAppear(); }
    void BattleStartEffectFlow() override { QuestMapCommon->BattleStartEffectFlow(); }
    void ResetBackGroundMap() override { QuestMapCommon->ResetBackGroundMap(); }
    void UnloadAssetsAfterBattle() override { QuestMapCommon->UnloadAssetsAfterBattle(); }

    bool HasFoxInfoBySituation(FoxSituation inSituation) const override
    {
        return QuestMapCommon->HasFoxInfoBySituation(inSituation);
    }
    Task<> PlayFrontFadeFox(FoxSituation inSituation, CancellationToken inToken) override
    {
        return QuestMapCommon->PlayFrontFadeFox(inSituation, inToken);
    }
    Task<> PlayRecollection(int inSceneId, CancellationToken inToken) override
    {
        return QuestMapCommon->PlayRecollection(inSceneId, inToken);
    }

    // The battle and its result are over.
    virtual Task<> returnToQuestMapFromBattle(CancellationToken inToken) { return {}; }

protected:
    void awake() override;
    void onDestroy() override;

    // ---- The start-up.
    virtual Task<> initializeQuest(CancellationToken inToken);
    virtual void initializeEvent() { } // after the first request, which has resumed an interrupted sortie
    Task<> bundleLoad(CancellationToken inToken) override;
    virtual void setAssetLoadList(std::vector<Asset>& ioAssetList) { } // what the map itself shows
    virtual void initializeEventUI() { }                               // behind the fade: all is loaded
    Task<> fadeIn(CancellationToken inToken);                          // and the slide of the sortie
    virtual void startFirstStep() { }                                  // the player sees the map

    // ---- A step: the request, the die and the way.
    Task<> moveProcess(CancellationToken inToken);
    Task<> loadForwardAssets(CancellationToken inToken);
    virtual Task<> StartMovingHorse(int inNextSquareId, CancellationToken inToken); // 0: to the reply's square
    virtual bool CanUseScreenshot() const { return QuestMapCommon->IsScreenshotAvailable(); }

    // ---- An encounter, in AbstractQuestMapBattle.cpp.
    // Done when the battle has begun; returnToQuestMapFromBattle follows it.
    Task<> meetEnemy(CancellationToken inToken);
    Task<> initializeBattle(CancellationToken inToken);
    virtual Task<> battleProcess(CancellationToken inToken); // unless the setter runs it itself
    virtual Task<int> startPreBattle(CancellationToken inToken);
    virtual Task<> startBattle(int inFormationId, CancellationToken inToken);
    virtual Task<> ReturnToQuestMap(CancellationToken inToken); // the board is there as it was before

    // ---- The end, or a choice whether to go on.
    Task<> returnToHome(CancellationToken inToken);
    Task<> offerToContinue(CancellationToken inToken);
    virtual void forwardFromForwardMenu() { } // the player goes on
    virtual Task<> returnFromForwardMenu(CancellationToken inToken)
    {
        return QuestMapCommon->ReturnHomeFromContinue(inToken);
    }

    Ref<MapHolder> m_mapcommon;

private:
    void setAssetRoadMap(std::vector<Asset>& ioAssetList);
    void placeRoadMap(GameObject& inPrefab);
    void initializeBoard();
    void initializePiecePosition();
    Task<> forwardApiProcess(CancellationToken inToken);
    void listenToContinuePopup();
    Task<> awaitEndOfBattle(Ref<PreBattle> inPreBattle, CancellationToken inToken);

    AbstractQuestMapSetter* setter() const override { return QuestMapCommon.Get(); }
    void SetInfoFoxList(const std::vector<RInfoForSituation>& inInfos) override;
    void SetBattleData(const BattleBattleApi& inBattle) override;
    Shared<Counted> GetEventData() const override { return QuestMapCommon->GetEventData<EventData>(); }

    Ref<QuestMapNewStage> m_newStage;
    Ref<QuestMapMovie> m_movie;
    Ref<Camera> m_screenCamera;
    Ref<SpriteAtlas> m_sceneSpriteAtlas;
    Ref<GameObject> m_startQuestFadeInGO;
};

}
