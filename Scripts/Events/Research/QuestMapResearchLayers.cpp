/*
 * Builds the board of one layer, replaces it when the party moves on, and adds fog, gate, route
 * marks and the light of a transfer. changeMapAnimation leads the change behind a faded screen: it
 * sets layer, square and stage, then loads, and the load's callback runs initializeMap, which
 * swaps the boards and keeps their managers. The methods that add loads only queue assets; the
 * callbacks put them to use. The piece is shared by all boards and is hung from one to the next.
 */
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Events/Research/TransferLight.h"
#include "Scripts/MasterData/MasterTable/Events/EventSquareMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Board/FogAreaManager.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Board/WarpGateManager.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

// The layers of a field: one board at a time, with its fog and its gate.
namespace Morvek {

namespace {

// Boards keep their title under one of these two paths, tried in this order.
constexpr const char* TITLE_PATHS[] {"MapTitleSize/MapTitleBg", "Scale/MapTitleBg"};

}

std::string QuestMapResearchNew::getMapName(int inLayerId) const
{
    // Field 2 and layer 3 give EventMap_2_3. The name serves for loading and for unloading, so it
    // needs the layer of the board that is meant.
    return AssetPathUtil::EventView(
        Format("Maps/EventMap_{0}_{1}", PlayerData::Current().SelectEventFieldId, inLayerId));
}

void QuestMapResearchNew::initializeMap(GameObject& inPrefab, int inLayerId)
{
    MapHolder& holder = *m_mapHolder;
    if (holder.RoadMapGO) {
        holder.HorseGO->SetParent(holder.RoadMapContentGO.Get()); // the piece outlives the board
        holder.RoadMapGO->SetActive(false);
        Destroy(holder.RoadMapGO);
        // m_currentMapActivated still holds the old layer here. It changes only further down; set
        // any earlier, it would make this unload the new board's bundle.
        AssetBundleManager::Instance()->BundleListUnload(std::vector {getMapName(m_currentMapActivated)});
    }
    GameObject& map = ObjectUtil::InstantiatePrefabToObject(inPrefab, *holder.RoadMapContentGO);
    map.GetTransform().SetLocalScale(Vec3::ONE);
    map.SetSiblingIndex(0);
    holder.RoadMapGO = &map;
    holder.MapManager = map.GetComponent<MapManager>();
    // Scrolling, fog and gate are optional parts of a board. Each lookup also overwrites the
    // pointer to the old board's part, with null if the new one has none.
    m_scrollingBoard = map.GetComponent<MapScrollPathManager>();
    m_fogManager = map.GetComponentInChildren<FogAreaManager>();
    m_warpManager = map.GetComponentInChildren<WarpGateManager>();
    PlayerData::Current().SetEventLayerId(m_currentMapActivated = inLayerId);
    // After a warp its own history replaces the one in the sortie's data, before the map manager
    // is set up.
    if (research().WarpApi)
        m_sallyData->History = research().WarpApi->history;

    InitializeMapManager(sceneSpriteAtlas);
    // Only a change of boards puts the piece back to the start; the first board of a visit is left
    // as InitializeMapManager made it.
    if (isChangeMap)
        resetDataAtChangeMap();
    if (m_scrollingBoard) {
        m_scrollingBoard->Initialize();
        m_scrollingBoard->SetMapFollowMovingObj();
    }
    setAfterInitializeMap(inLayerId);
    map.SetActive(true);
    // The board starts locked, until a later step such as showDicePopup lets the player look
    // around.
    setLockOrUnLockMap(true);
}

void QuestMapResearchNew::setAfterInitializeMap(int)
{
    for (const char* const path : TITLE_PATHS) {
        // The assignment inside the condition is meant: the first hit is kept. If no path fits,
        // m_titleGo ends as null, which ChangeTitleGoActive allows for.
        if ((m_titleGo = m_mapHolder->RoadMapGO->Find(path)))
            return;
    }
}

void QuestMapResearchNew::ChangeTitleGoActive(bool inIsActive)
{
    if (m_titleGo)
        m_titleGo->SetActive(inIsActive);
}

std::string QuestMapResearchNew::GetMapTitleName() const
{
    return research().GetProgressStatusName(research().ProgressStatus);
}

// The step to a way out brings the next board's stage already. This one keeps its name until it is gone.
void QuestMapResearchNew::setMapTitle()
{
    if (isChangeMap || research().SelectedSquareCategoryId != BattleData::TILE_CHANGE_MAP)
        m_mapHolder->MapManager->SetMapTitle(GetMapTitleName());
}

bool QuestMapResearchNew::isBeforeLastBoss(int inBefore, int inBoss) const
{
    // With 11 as the square before and 12 as the boss, 12 always counts, 11 only if no interrupted
    // battle waits there, and 10 never.
    return CurrentSquareId == inBoss || (CurrentSquareId == inBefore && !checkIsReturnEncountAvailable());
}

int QuestMapResearchNew::getBgmId() const
{
    // BGM_OF_LAYER is no music of its own, but hands the choice to the base class.
    const int music = research().GetProgressBgmId();
    return music == ResearchData::BGM_OF_LAYER ? QuestMapEventNew::getBgmId() : music;
}

// ---- From one layer to the next.

bool QuestMapResearchNew::isWarpDue() const { return research().WarpApi && research().WarpApi->square_id >= 2; }

Task<> QuestMapResearchNew::changeMapAnimation(int, int inSquareId, int inLayerId, int inStage,
                                               CancellationToken inToken)
{
    // Read before the stage changes, because the music can depend on it. Read later, the
    // comparison below would find no difference and the old bundle would stay loaded.
    const std::string oldMusic = GetMapBgmPath();
    PlayerData::Current().SetEventLayerId(inLayerId);
    CurrentSquareId = inSquareId;
    research().ProgressStatus = inStage;
    co_await MorvekSceneManager::Instance()->Fade(isOnEarlierMap() ? SceneFadeType::OutToLoading : SceneFadeType::Out,
                                                  inToken, MorvekSceneManager::FADE_SPEED_NORMAL);

    // Must be set before the load, whose callback initializeMap decides by it whether to place the
    // piece anew.
    isChangeMap = true;
    std::vector<Asset> assets;
    SetMapBgm(assets);
    addChangeMapAsset(assets);
    assets.emplace_back(getMapName(inLayerId),
                        [this, inLayerId](GameObject& prefab) { initializeMap(prefab, inLayerId); });
    co_await loadForMap(std::move(assets), inToken);
    // If both boards share their music, its bundle is still needed and stays.
    if (oldMusic != GetMapBgmPath())
        AssetBundleManager::Instance()->BundleListUnload(std::vector {oldMusic});
    // Sprites and title belong to the new board, so they have to wait for the load that creates
    // it.
    InitializeSquareSprites();
    setMapTitle();
    // Awaited before the screen fades in, so that the player sees only the finished board.
    co_await setAfterChangeMap(inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
}

// Sets the number and the piece together, so that both stand on square 1.
void QuestMapResearchNew::resetDataAtChangeMap() { placePiece(CurrentSquareId = 1); }

void QuestMapResearchNew::placePiece(int inSquareId)
{
    MapManager& board = *m_mapHolder->MapManager;
    board.InitializeTweenPath();
    board.InitializeTile();
    // The new parent comes before the position, since an anchored position is relative to the
    // parent.
    m_mapHolder->HorseGO->SetParent(&board.PathContent());
    m_mapHolder->HorseGO->GetRectTransform().SetAnchoredPosition(board.GetPathAnchoredPositionById(inSquareId));
    // The next move starts from this tile, so it has to match where the piece was just put.
    m_mapHolder->Horse->SetPreviousTileId(inSquareId);
    board.MoveObj = m_mapHolder->HorseGO;
}

// ---- The way of a longer move.

void QuestMapResearchNew::addRouteMarkLoad(std::vector<Asset>& ioAssetList)
{
    // The prefab is kept, so that it is queued only while it isn't there yet.
    if (!m_routeTileEffectPrefabGO)
        ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/RouteTileEffect"), m_routeTileEffectPrefabGO);
}

void QuestMapResearchNew::markRoute(const std::vector<int>& inSquareIds)
{
    // Marks that already exist are left as they are. To show another route, clearRoute has to be
    // called first.
    if (!m_routeTileEffectPrefabGO || !m_routeTileEffectGOList.empty())
        return;
    for (const int squareId : inSquareIds) {
        GameObject& square = m_mapHolder->MapManager->GetPointTransform(squareId).GetGameObject();
        GameObject& mark = ObjectUtil::InstantiatePrefabToObject(*m_routeTileEffectPrefabGO, square);
        mark.SetActive(true);
        m_routeTileEffectGOList.emplace_back(&mark);
    }
}

void QuestMapResearchNew::clearRoute()
{
    // The exchange empties the list at once, which allows markRoute to draw again.
    for (const Ref<GameObject>& mark : std::exchange(m_routeTileEffectGOList, {}))
        Destroy(mark);
}

// ---- A move by light.

void QuestMapResearchNew::addTransferLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleEventCommonPathByScene("Transfer/TransferLight", AssetPathUtil::TypeEnum::prefab),
        [this](GameObject& prefab) {
            // playTransfer uses this pointer unchecked, so this load must have finished before it
            // is called.
            m_transferLight = &m_mapHolder->InstantiatePrefabToCanvas<TransferLight>(prefab);
        });
}

// The next move begins where the light has set the piece down.
Task<> QuestMapResearchNew::playTransfer(int inFromSquareId, int inToSquareId, CancellationToken inToken)
{
    const MapManager& board = *m_mapHolder->MapManager;
    // Brings the view back to the piece before the light sets out from there.
    ResetMoveScrollPosByMoveObj();
    m_transferLight->Initialize({m_mapHolder->HorseGO->GetTransform().AsRect(),
                                 m_mapHolder->PieceIcon->PieceEventContent->GetTransform().AsRect(),
                                 &board.GetSquareImage(inFromSquareId).GetRectTransform(),
                                 &board.GetSquareImage(inToSquareId).GetRectTransform()});
    co_await m_transferLight->PlayTransEffect([this] { ResetMoveScrollPosByMoveObj(); }, inToken);
    m_mapHolder->Horse->SetPreviousTileId(inToSquareId);
}

// ---- Fog and gate. A layer may have neither.

void QuestMapResearchNew::addFogLoads(std::vector<Asset>& ioAssetList)
{
    const ResearchData& survey = research();
    // Lets the fog draw the view to the area that it works on; executeFogEffect brings it back to
    // the piece.
    const auto follow = [this](GameObject& area) { MoveScrollPosByMoveObj(area); };
    // With a maximum of 3 the ids 0 to 2 load the prefab, while 3 needs none. Large and small fog
    // are judged separately.
    if (survey.BigFogId < survey.FogMax.big) {
        ioAssetList.emplace_back(AssetPathUtil::EventView("Fog/FogArea"), [this, follow](GameObject& prefab) {
            // Manager and id are read when the callback runs, not when it is queued, so they are
            // those of that moment.
            if (m_fogManager)
                m_fogManager->InitializeMain(prefab, research().BigFogId, follow);
        });
    }
    if (survey.SmallFogId < survey.FogMax.small) {
        ioAssetList.emplace_back(AssetPathUtil::EventView("Fog/FogSmallArea"), [this, follow](GameObject& prefab) {
            if (m_fogManager)
                m_fogManager->InitializeSub(prefab, research().SmallFogId, follow);
        });
    }
}

Task<> QuestMapResearchNew::executeFogEffect(CancellationToken inToken)
{
    if (!m_fogManager)
        co_return;
    const InputLock lock;
    // Small fog is finished before the large one begins, and input stays locked until the view is
    // back at the piece.
    co_await m_fogManager->UpdateSub(research().SmallFogId, inToken);
    co_await m_fogManager->UpdateMain(research().BigFogId, inToken);
    ResetMoveScrollPosByMoveObj();
}

void QuestMapResearchNew::addGateLoad(std::vector<Asset>& ioAssetList)
{
    const PlayerData& player = PlayerData::Current();
    const std::vector<int> categories =
        EventSquareMasterTable::GetCategoryList(player.EventId, player.SelectEventFieldId);
    // The gate is loaded only if it is offered and the field has a shortcut square at all.
    if (!research().IsGateOffered() || !Contains(categories, int(BattleData::TILE_SHORTCUT)))
        return;
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleEventCommonPath("Research/WarpGate", AssetPathUtil::TypeEnum::prefab),
        [this](GameObject& prefab) {
            // The shortcut square may lie on another layer of the field, so this board can be
            // without a gate.
            if (m_warpManager)
                m_warpManager->Initialize(prefab);
        });
}

}
