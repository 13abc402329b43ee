/*
 * Carries a quest map from its start to the way home, leaving what differs between sorties to the
 * setter in QuestMapCommon. MorvekSceneStart makes the setter and runs initializeQuest, which
 * sends the first request, loads the assets, places the board and the horse, and fades in. After
 * that moveProcess plays a step, and offerToContinue or returnToHome closes a stretch of the way.
 * The assets are gathered into one list before a load, so each stage waits once for all of them.
 */
#include "Scripts/Scenes/QuestMap/AbstractQuestMap.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Image.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapDice.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"
#include "Scripts/Scenes/QuestMap/Effects/SallyFadeInEffect.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/Scenes/QuestMap/QuestMapMagatsu.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/Scenes/QuestMap/Setters/SetupMap.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractQuestMap, m_mapcommon, m_newStage, m_movie, m_screenCamera)

namespace {

Task<> load(std::vector<Asset> inAssetList, CancellationToken inToken)
{
    // An empty list is done at once, so callers needn't check whether the setter has asked for
    // anything.
    if (inAssetList.empty())
        return {};
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(inAssetList), inToken);
}

// Swords that stand after a battle are shown as the result shows them.
void setBattleResult(bool inIsBattleResult)
{
    const PlayerData& player = PlayerData::Current();
    for (const auto& sword : player.SwordPartyData->GetSwordsInPartyByPartyId(player.QuestTopParty(), true))
        sword->IsBattleResult = inIsBattleResult;
}

}

QuestMapNewStage& AbstractQuestMap::NewStage() const { return *m_newStage; }

QuestMapMovie& AbstractQuestMap::Movie() const { return *m_movie; }

Camera& AbstractQuestMap::ScreenCamera() const { return *m_screenCamera; }

void AbstractQuestMap::awake()
{
    AbstractScene::awake();
    // Deleted at both ends of the scene's life, so a picture left by an earlier map doesn't show
    // up in this one.
    Screenshot.DeleteScreenshot();
}

void AbstractQuestMap::onDestroy()
{
    Screenshot.DeleteScreenshot();
    // There is no setter if the scene goes away before MorvekSceneStart has made it, or if that
    // threw on its arguments.
    if (QuestMapCommon)
        QuestMapCommon->Dispose();
    AbstractScene::onDestroy();
}

Task<> AbstractQuestMap::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    // The cast gives null both for no arguments and for those of another scene, so one test covers
    // the two.
    const auto* const arguments = dynamic_cast<QuestMapArguments*>(inArguments.Get());
    if (!arguments || !arguments->SallyData)
        throw std::invalid_argument("The quest map was opened without a sortie");
    // Must come before the rest: SallyData, IsPowerfulAppear and the other calls passed on to the
    // setter use it without a check.
    QuestMapCommon = setupMap(*m_mapcommon, *arguments);
    becomeInstance();
    answer(MorvekEvents::OnMapInfoReceivedObservable(), &AbstractQuestMap::SetInfoFoxList);
    listenToContinuePopup();
    co_await initializeQuest(DestroyToken());
}

Task<> AbstractQuestMap::initializeQuest(CancellationToken inToken)
{
    // The request goes first, since what is loaded and where the horse stands are asked of the
    // setter afterwards.
    co_await QuestMapCommon->InitializeSceneApi(inToken);
    m_mapcommon->TapToNext->InitializeTap(BattleData::IsEvent() && EventConst::IsTapTileEvent());
    initializeEvent();
    co_await bundleLoad(inToken);
    co_await QuestMapCommon->InitializeQuestMap(inToken);
    // A sortie whose setter names no road map may have no board, and then the tiles and the horse
    // are left alone.
    if (m_mapcommon->MapManager)
        initializeBoard();
    initializeEventUI();
    co_await initializeBattle(inToken);
    // Skipped only if both flags are set, that is, if the player can return to the event and the
    // return encounter is available. Either one false lets the flow run.
    if (!PlayerData::Current().CanWeReturnToEvent || !m_mapcommon->Return->IsReturnEncountAvailable)
        QuestMapCommon->BeforeMapStartFlow();

    // The steps below wait for the fade, so the tutorial and the first step don't begin behind it.
    co_await fadeIn(inToken);
    co_await NextFrame(inToken);
    co_await QuestMapCommon->InitializeTutorial(inToken);
    startFirstStep();
}

Task<> AbstractQuestMap::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    setAssetRoadMap(assets);
    QuestMapCommon->SetAssetLoad(assets);
    setAssetLoadList(assets);
    assets.emplace_back(QuestMapAssets::Prefab("Sally/StartFadeInContent"), m_startQuestFadeInGO);
    co_await load(std::move(assets), inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

void AbstractQuestMap::setAssetRoadMap(std::vector<Asset>& ioAssetList)
{
    const std::string path = QuestMapCommon->GetMapPrefabPath();
    // A board already in place is kept, and an empty path means that there is none to load.
    if (m_mapcommon->RoadMapGO || path.empty())
        return;
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleSceneSpriteAtlasPath(), m_sceneSpriteAtlas);
    // The prefab goes to a callback because it must be instantiated. The callback passes on
    // m_sceneSpriteAtlas, so the atlas is listed ahead of it.
    ioAssetList.emplace_back(path, [this](GameObject& prefab) { placeRoadMap(prefab); });
}

void AbstractQuestMap::placeRoadMap(GameObject& inPrefab)
{
    GameObject& roadMap = m_mapcommon->InstantiatePrefabToCanvas(inPrefab);
    m_mapcommon->RoadMapGO = &roadMap;
    // This is what initializeQuest tests to decide whether there is a board to set up.
    m_mapcommon->MapManager = roadMap.GetComponent<MapManager>();
    roadMap.SetParent(m_mapcommon->RoadMapContentGO.Get());
    // Set after the change of parent, so the board has scale 1 under its new parent whatever it
    // had before.
    roadMap.GetTransform().SetLocalScale(Vec3::ONE);
    roadMap.SetSiblingIndex(0);
    QuestMapCommon->InitializeMapManager(m_sceneSpriteAtlas);
}

void AbstractQuestMap::initializeBoard()
{
    MapManager& board = *m_mapcommon->MapManager;
    board.InitializeTweenPath();
    board.InitializeTile();
    initializePiecePosition();
    board.SetMapTitle(QuestMapCommon->GetMapTitleName());
    QuestMapCommon->InitializeSquareSprites();
}

void AbstractQuestMap::initializePiecePosition()
{
    const MapManager& board = *m_mapcommon->MapManager;
    GameObject& horse = *m_mapcommon->HorseGO;
    // The parent comes first, because an anchored position is relative to it and the board gives
    // the square's place within its path.
    horse.SetParent(&board.PathContent());
    horse.GetRectTransform().SetAnchoredPosition(board.GetPathAnchoredPositionById(QuestMapCommon->CurrentSquareId));
}

Task<> AbstractQuestMap::fadeIn(CancellationToken inToken)
{
    // The cover is put up before the scene fades in, so the bare board isn't seen before the slide
    // begins.
    const Ref<SallyFadeInEffect> cover =
        &m_mapcommon->InstantiatePrefabToCanvas<SallyFadeInEffect>(*m_startQuestFadeInGO);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await cover->StartSallyFadeIn(true, inToken);
    // The prefab is let go after its one use, so fadeIn can't run again without another
    // bundleLoad.
    m_startQuestFadeInGO = nullptr;
}

Task<> AbstractQuestMap::moveProcess(CancellationToken inToken)
{
    // Lives in the coroutine's frame, so input stays locked through the whole step and is freed
    // when the step ends, even by an exception.
    const InputLock lock;
    // The reply decides the die and the square, so it must be in before either is shown.
    co_await forwardApiProcess(inToken);
    if (QuestMapCommon->IsDiceThrowAvailable())
        co_await m_mapcommon->Dice->PlayDice(QuestMapCommon->GetDice(), {}, inToken);
    co_await StartMovingHorse(0, inToken);
    co_await QuestMapCommon->MovingHorseFlow(inToken);
    // The horse has arrived by now, so the mark goes on the square where it stands.
    QuestMapCommon->SetSquareCategorySprite(QuestMapCommon->CurrentSquareId, AbstractQuestMapSetter::OWN_CATEGORY);
    // Last, so the picture shows the board after the move.
    if (CanUseScreenshot())
        co_await Screenshot.ScreenshotProcess(inToken);
}

Task<> AbstractQuestMap::forwardApiProcess(CancellationToken inToken)
{
    co_await QuestMapCommon->ForwardProcess(inToken);
    // What to load is known only from the reply to the request above.
    co_await loadForwardAssets(inToken);
    if (QuestMapCommon->IsPowerfulFirst())
        co_await m_mapcommon->Powerful->PlayPowerfulTutorial(QuestMapCommon->PowerfulStatus(), inToken);
}

Task<> AbstractQuestMap::loadForwardAssets(CancellationToken inToken)
{
    std::vector<Asset> assets;
    QuestMapCommon->SetForwardAssetLoad(assets);
    // The list is moved into the load, so it doesn't matter that this method returns before the
    // load is over.
    return load(std::move(assets), inToken);
}

Task<> AbstractQuestMap::StartMovingHorse(int inNextSquareId, CancellationToken inToken)
{
    return QuestMapCommon->StartMovingHorse(inNextSquareId, inToken);
}

// Listens from the start of the scene, so the answers are in place before offerToContinue first
// opens the popup.
void AbstractQuestMap::listenToContinuePopup()
{
    const ReturnSystem& choices = *m_mapcommon->Return;
    answer(choices.OnPressContinueButtonObservable(), [this] {
        // Takes back the mark that offerToContinue put on the swords, before the player moves on.
        setBattleResult(false);
        forwardFromForwardMenu();
    });
    answer(choices.OnPressHomeButtonObservable(), [this](CancellationToken token) {
        setBattleResult(false);
        return returnFromForwardMenu(token);
    });
    answer(choices.OnPressRestartButtonObservable(),
           [this](CancellationToken token) { return QuestMapCommon->RestartEventSallyFromContinue(token); });
    answer(choices.OnPressSpecialContinueObservable(),
           [this](CancellationToken token) { return QuestMapCommon->SpecialContinueFromContinue(token); });
}

Task<> AbstractQuestMap::offerToContinue(CancellationToken inToken)
{
    // Set before the arguments are gathered, so that whatever reads the swords for the popup finds
    // them as after a battle.
    setBattleResult(true);
    const Shared<ContinuePopupArguments> arguments = QuestMapCommon->GetContinuePopupArguments();
    QuestMapCommon->AppendMapUI(arguments);
    return m_mapcommon->Return->ContinuePopupProcess(arguments, inToken);
}

Task<> AbstractQuestMap::returnToHome(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    co_await QuestMapCommon->PlayFrontFadeFox(FoxSituation::BattleResultTelopAfter, inToken);
    // The fade and the fox are both awaited, so the scene isn't left while the fox is still
    // speaking.
    QuestMapCommon->ReturnToHome(false);
}

Task<> AbstractQuestMap::ReturnToQuestMap(CancellationToken inToken)
{
    ResetBackGroundMap();
    // The sprite is let go as well as hidden, so the image doesn't hold on to the battle's
    // background.
    m_mapcommon->BattleBackgroundImage->SetSprite(nullptr);
    m_mapcommon->BattleBackgroundImage->GetGameObject().SetActive(false);
    std::vector<Asset> assets;
    // The setter may ask for nothing here, and then the returned task is already done.
    QuestMapCommon->SetAssetAfterBattle(assets);
    return load(std::move(assets), inToken);
}

}
