#pragma once

#include "Scripts/Common/System/AbstractScene.h"
#include "Scripts/Common/System/SceneSingleton.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapScreenshot.h"
#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"

namespace Engine {
class Camera;
}

namespace Morvek {

class PreBattle;

// The screen on which one sortie runs; QuestMapArguments opens it. It knows only the order of things: the start-up,
// then cycle after cycle (request, die, move, square, battle), then the way home. All that differs between the kinds of
// sortie it asks of its setter.
//
// There is no loop: each cycle starts the next, or leaves that to the end of a battle or to the continue popup.
class QuestMapScene final : public SceneSingleton<QuestMapScene>, public IQuestMap {
    COMPONENT(QuestMapScene, AbstractScene)
public:
    using MapHolder = Morvek::MapHolder;
    using SceneSingleton<QuestMapScene>::Instance;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

    Shared<AbstractQuestMapSetter> QuestMapCommon;
    QuestMapScreenshot Screenshot;

    // The setter of the running sortie, if it is of that kind. None on the other map, too.
    template<class T>
    static Shared<T> Setter()
    {
        const Ref<QuestMapScene> map = Instance();
        return map ? dynamic_cast<T*>(map->QuestMapCommon.Get()) : nullptr;
    }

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

    // For a setter that has taken a cycle or a battle over, and hands the sortie back.
    void StartCycle() { mapFlowProcess(DestroyToken()).Forget(); }
    Task<> returnToQuestMapFromBattle(CancellationToken inToken);

protected:
    void awake() override;
    void onDestroy() override;
    Task<> bundleLoad(CancellationToken inToken) override;

private:
    Task<> initializeQuest(CancellationToken inToken);
    void setAssetRoadMap(std::vector<Asset>& ioAssetList);
    void placeRoadMap(GameObject& inPrefab);
    void initializeBoard();
    void initializePiecePosition();
    Task<> fadeIn(CancellationToken inToken);

    Task<> mapFlowProcess(CancellationToken inToken);
    Task<> moveProcess(CancellationToken inToken);
    Task<> forwardApiProcess(CancellationToken inToken);
    Task<> loadForwardAssets(CancellationToken inToken);
    Task<> returnFlowProcess(CancellationToken inToken);
    Task<> offerToContinue(CancellationToken inToken);
    Task<> returnToHome(CancellationToken inToken);

    // In QuestMapSceneBattle.cpp.
    Task<> initializeBattle(CancellationToken inToken);
    Task<> battleProcess(CancellationToken inToken);
    Task<int> startPreBattle(CancellationToken inToken);
    Task<> awaitEndOfBattle(Ref<PreBattle> inPreBattle, CancellationToken inToken);
    int getScoutFormationId() const { return QuestMapCommon->GetScout()->formation_id; }

    void SetInfoFoxList(const std::vector<RInfoForSituation>& inInfos) override;
    void SetBattleData(const BattleBattleApi& inBattle) override;
    Shared<Counted> GetEventData() const override { return QuestMapCommon->GetEventData<EventData>(); }

    Ref<MapHolder> m_mapcommon;
    Ref<QuestMapNewStage> m_newStage;
    Ref<QuestMapMovie> m_movie;
    Ref<Camera> m_screenCamera;
    Ref<SpriteAtlas> m_sceneSpriteAtlas;
    Ref<GameObject> m_startQuestFadeInGO;
};

}
