#include "Scripts/Scenes/QuestMap/QuestMapScene.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Result/ContinuePopupArguments.h"
#include "Scripts/Common/PlayerState/MorvekEvents.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapDice.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"
#include "Scripts/Scenes/QuestMap/Effects/SallyFadeInEffect.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/Scenes/QuestMap/QuestMapMagatsu.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/Scenes/QuestMap/Setters/SetupMap.h"

namespace Morvek {

VIEW(QuestMapScene, m_mapcommon, m_newStage, m_movie, m_screenCamera)

namespace {

using Fox = IQuestMap::FoxSituation;
using Override = AbstractQuestMapSetter::MapFlowOverrideStateEnum;

Task<> load(std::vector<Asset> inAssetList, CancellationToken inToken)
{
    if (inAssetList.empty())
        return {};
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(inAssetList), inToken);
}

// Swords that stand after a battle are shown as the result shows them.
void setBattleResult(bool inIsBattleResult)
{
    const PlayerData& player = PlayerData::Current();
    for (const auto& sword : player.SwordPartyData->GetSwordsInPartyByPartyId(player.QuestTopSelectedPartyId - 1, true))
        sword->IsBattleResult = inIsBattleResult;
}

}

QuestMapNewStage& QuestMapScene::NewStage() const { return *m_newStage; }

QuestMapMovie& QuestMapScene::Movie() const { return *m_movie; }

Camera& QuestMapScene::ScreenCamera() const { return *m_screenCamera; }

Task<> QuestMapScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const auto* const arguments = dynamic_cast<QuestMapArguments*>(inArguments.Get());
    if (!arguments || !arguments->SallyData)
        throw std::invalid_argument("The quest map was opened without a sortie");
    QuestMapCommon = setupMap(*m_mapcommon, *arguments);
    becomeInstance();
    answer(MorvekEvents::OnMapInfoReceivedObservable(), &QuestMapScene::SetInfoFoxList);
    co_await initializeQuest(DestroyToken());
}

void QuestMapScene::awake()
{
    AbstractScene::awake();
    Screenshot.DeleteScreenshot();
}

void QuestMapScene::onDestroy()
{
    Screenshot.DeleteScreenshot();
    if (QuestMapCommon)
        QuestMapCommon->Dispose();
    AbstractScene::onDestroy();
}

Task<> QuestMapScene::initializeQuest(CancellationToken inToken)
{
    co_await QuestMapCommon->InitializeSceneApi(inToken);
    m_mapcommon->TapToNext->InitializeTap(BattleData::IsEvent() && EventConst::IsTapTileEvent());
    co_await bundleLoad(inToken);
    co_await QuestMapCommon->InitializeQuestMap(inToken);
    if (m_mapcommon->MapManager)
        initializeBoard();
    co_await initializeBattle(inToken);
    if (!PlayerData::Current().CanWeReturnToEvent || !m_mapcommon->Return->IsReturnEncountAvailable)
        QuestMapCommon->BeforeMapStartFlow();

    co_await fadeIn(inToken);
    co_await NextFrame(inToken);
    co_await QuestMapCommon->InitializeTutorial(inToken);
    if (PlayerData::Current().IsAnyReturn())
        returnFlowProcess(DestroyToken()).Forget();
    else
        StartCycle();
}

Task<> QuestMapScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    setAssetRoadMap(assets);
    QuestMapCommon->SetAssetLoad(assets);
    assets.emplace_back(QuestMapAssets::Prefab("Sally/StartFadeInContent"), m_startQuestFadeInGO);
    co_await load(std::move(assets), inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

void QuestMapScene::setAssetRoadMap(std::vector<Asset>& ioAssetList)
{
    const std::string path = QuestMapCommon->GetMapPrefabPath();
    if (m_mapcommon->RoadMapGO || path.empty())
        return;
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleSceneSpriteAtlasPath(), m_sceneSpriteAtlas);
    ioAssetList.emplace_back(path, [this](Object* prefab) { placeRoadMap(dynamic_cast<GameObject&>(*prefab)); });
}

void QuestMapScene::placeRoadMap(GameObject& inPrefab)
{
    GameObject& roadMap = m_mapcommon->InstantiatePrefabToCanvas(inPrefab);
    m_mapcommon->RoadMapGO = &roadMap;
    m_mapcommon->MapManager = roadMap.GetComponent<MapManager>();
    roadMap.SetParent(m_mapcommon->RoadMapContentGO.Get());
    roadMap.GetTransform().SetLocalScale(Vec3::ONE);
    roadMap.SetSiblingIndex(0);
    QuestMapCommon->InitializeMapManager(m_sceneSpriteAtlas);
}

void QuestMapScene::initializeBoard()
{
    MapManager& board = *m_mapcommon->MapManager;
    board.InitializeTweenPath();
    board.InitializeTile();
    initializePiecePosition();
    board.SetMapTitle(QuestMapCommon->GetMapTitleName());
    QuestMapCommon->InitializeSquareSprites();
}

void QuestMapScene::initializePiecePosition()
{
    const MapManager& board = *m_mapcommon->MapManager;
    GameObject& horse = *m_mapcommon->HorseGO;
    horse.SetParent(&board.PathContent());
    horse.GetTransform().AsRect()->SetAnchoredPosition(
        board.GetPathAnchoredPositionById(QuestMapCommon->CurrentSquareId));
}

Task<> QuestMapScene::fadeIn(CancellationToken inToken)
{
    const Ref<SallyFadeInEffect> cover =
        &m_mapcommon->InstantiatePrefabToCanvas<SallyFadeInEffect>(*m_startQuestFadeInGO);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await cover->StartSallyFadeIn(true, inToken);
    m_startQuestFadeInGO = nullptr;
}

Task<> QuestMapScene::mapFlowProcess(CancellationToken inToken)
{
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    if (const Override state = co_await QuestMapCommon->MapFlowProcess(inToken); state != Override::None) {
        if (state == Override::Active)
            StartCycle();
        co_return;
    }
    co_await QuestMapCommon->MapStartFlowProcess(inToken);
    co_await moveProcess(inToken);
    co_await QuestMapCommon->PlayFrontFadeFox(Fox::AfterForward, inToken);
    co_await QuestMapCommon->MapSquareProcess(inToken);

    if (QuestMapCommon->IsAnyEnemyTile()) {
        if (!co_await QuestMapCommon->BattleProcess(inToken))
            co_await battleProcess(inToken);
    } else if (QuestMapCommon->IsFinishAtSquare()) {
        returnToHome(DestroyToken()).Forget();
    } else {
        QuestMapCommon->BeforeMapStartFlow();
        StartCycle();
    }
}

Task<> QuestMapScene::moveProcess(CancellationToken inToken)
{
    const InputLock lock;
    co_await forwardApiProcess(inToken);
    if (QuestMapCommon->IsDiceThrowAvailable())
        co_await m_mapcommon->Dice->PlayDice(QuestMapCommon->GetDice(), {}, inToken);
    co_await QuestMapCommon->StartMovingHorse(0, inToken);
    co_await QuestMapCommon->MovingHorseFlow(inToken);
    QuestMapCommon->SetSquareCategorySprite(QuestMapCommon->CurrentSquareId, AbstractQuestMapSetter::OWN_CATEGORY);
    if (QuestMapCommon->IsScreenshotAvailable())
        co_await Screenshot.ScreenshotProcess(inToken);
}

Task<> QuestMapScene::forwardApiProcess(CancellationToken inToken)
{
    co_await QuestMapCommon->ForwardProcess(inToken);
    co_await loadForwardAssets(inToken);
    if (QuestMapCommon->IsPowerfulFirst())
        co_await m_mapcommon->Powerful->PlayPowerfulTutorial(QuestMapCommon->PowerfulStatus(), inToken);
}

Task<> QuestMapScene::loadForwardAssets(CancellationToken inToken)
{
    std::vector<Asset> assets;
    QuestMapCommon->SetForwardAssetLoad(assets);
    return load(std::move(assets), inToken);
}

Task<> QuestMapScene::returnToQuestMapFromBattle(CancellationToken inToken)
{
    m_mapcommon->Return->ClearBattleReturn();
    if (QuestMapCommon->IsFinishAfterBattle()) {
        returnToHome(DestroyToken()).Forget();
        co_return;
    }
    ResetBackGroundMap();
    m_mapcommon->BattleBackgroundImage->SetSprite(nullptr);
    m_mapcommon->BattleBackgroundImage->GetGameObject().SetActive(false);
    std::vector<Asset> assets;
    QuestMapCommon->SetAssetAfterBattle(assets);
    co_await load(std::move(assets), inToken);

    if (BattleData::IsEvent())
        QuestMapCommon->BeforeMapStartFlow();
    if (BattleData::IsEvent() || QuestMapCommon->IsAnyEnemyTile())
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    StartCycle();
}

Task<> QuestMapScene::returnFlowProcess(CancellationToken inToken)
{
    if (QuestMapCommon->IsReturnOverriden()) {
        StartCycle();
        co_return;
    }
    co_await Screenshot.ScreenshotProcess(inToken);
    MorvekSceneManager::Instance()->ForceUnlockWallMask();

    // A battle that the reply announces without its enemy could never begin.
    if (!QuestMapCommon->IsAnyEnemyTile())
        m_mapcommon->Return->ClearBattleReturn();
    if (m_mapcommon->Return->IsReturnEncountAvailable) {
        co_await loadForwardAssets(inToken);
        if (!co_await QuestMapCommon->BattleProcess(inToken))
            co_await battleProcess(inToken);
    } else {
        co_await offerToContinue(inToken);
    }
    PlayerData::Current().CanWeReturnToEvent = false;
    PlayerData::Current().CanWeReturnToParallelPast = false;
}

Task<> QuestMapScene::offerToContinue(CancellationToken inToken)
{
    setBattleResult(true);
    const ReturnSystem& choices = *m_mapcommon->Return;
    answer(choices.OnPressContinueButtonObservable(), [this] {
        setBattleResult(false);
        StartCycle();
    });
    answer(choices.OnPressHomeButtonObservable(), [this](CancellationToken token) {
        setBattleResult(false);
        return QuestMapCommon->ReturnHomeFromContinue(token);
    });
    answer(choices.OnPressRestartButtonObservable(),
           [this](CancellationToken token) { return QuestMapCommon->RestartEventSallyFromContinue(token); });
    answer(choices.OnPressSpecialContinueObservable(),
           [this](CancellationToken token) { return QuestMapCommon->SpecialContinueFromContinue(token); });

    const Shared<ContinuePopupArguments> arguments = QuestMapCommon->GetContinuePopupArguments();
    QuestMapCommon->AppendMapUI(arguments);
    return m_mapcommon->Return->ContinuePopupProcess(arguments, inToken);
}

Task<> QuestMapScene::returnToHome(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    co_await QuestMapCommon->PlayFrontFadeFox(Fox::BattleResultTelopAfter, inToken);
    QuestMapCommon->ReturnToHome(false);
}

}
