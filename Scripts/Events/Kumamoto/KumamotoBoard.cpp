/*
 * Draws the roads, squares and marks of the event's board from KumamotoData and keeps them in step
 * with it. Load() fetches the templates that the present state needs, and Draw() then builds from
 * them, so it must wait until loading is done. Drawn pieces are remembered, which lets Draw() run
 * again and add only what is new. LightRoad() and ChangeLight() alter a dark road that already
 * stands. Forget() drops the references to drawn pieces but keeps the templates, so that a new
 * board needs no second load of them.
 */
#include "Scripts/Events/Kumamoto/KumamotoBoard.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Scenes/QuestMap/Board/DarkRoadPathAutoLine.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/Board/RoadPathAutoLine.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

// The data is held by reference, so it must outlive this board.
KumamotoBoard::KumamotoBoard(MapHolder& inMapHolder, KumamotoData& inData) : m_mapHolder(&inMapHolder), m_data(inData)
{
}

KumamotoBoard::~KumamotoBoard() = default;

MapScrollPathManager& KumamotoBoard::board() const
{
    // Throws std::bad_cast if the holder's map manager is of another kind.
    return dynamic_cast<MapScrollPathManager&>(*m_mapHolder->MapManager);
}

Image& KumamotoBoard::squareImage(int inSquareId) const { return board().GetSquareImage(inSquareId); }

// ---- As a whole.

Task<> KumamotoBoard::Load(CancellationToken inToken)
{
    std::vector<Asset> assets;
    addLoads(assets);
    return assets.empty() ? Task<>()
                          : AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

void KumamotoBoard::Draw()
{
    m_isDrawn = true;
    // Squares that open in stages take precedence over the dark road, so only one kind of road is
    // drawn. Without a path list there are no roads, but the marks are still placed.
    if (!m_data.MapSquarePathList.empty()) {
        if (m_data.HasActiveSquareStatus())
            drawRoads();
        else if (m_data.IsPlayingDarkRoad())
            drawDarkRoads();
    }
    UpdateMarks();
}

// Each template once.
void KumamotoBoard::addLoads(std::vector<Asset>& ioAssetList)
{
    const auto add = [&ioAssetList](const char* inView, Ref<GameObject>& ioPrefab) {
        if (!ioPrefab)
            ioAssetList.emplace_back(AssetPathUtil::EventView(inView), ioPrefab);
    };
    if (m_data.IsActiveKeyPossessionNumUI())
        add("MapUI/KeyIcon", m_keys.prefab);
    if (m_data.IsShowKeyCollectBoss())
        add("MapUI/KeyCollectBossIcon", m_keyCollectBossPrefab);
    if (m_data.HasActiveSquareStatus())
        add("MapUI/RoadPathContents", m_roadPathContentsPrefab);
    // What follows is needed for the dark road alone.
    if (!m_data.IsPlayingDarkRoad())
        return;
    add("MapUI/DarkRoadPathContents", m_darkRoadPathContentsPrefab);
    add("MapUI/LanternEnemy", m_lanterns.prefab);
    if (!m_darkRoadLightMaterial)
        ioAssetList.emplace_back(
            AssetPathUtil::GetAssetbundleEventMajorPath("MapUI/DarkRoadLight", AssetPathUtil::TypeEnum::mat),
            m_darkRoadLightMaterial);
}

void KumamotoBoard::Forget()
{
    // Nothing is destroyed here, as the pieces go with the board. The lists must still be emptied,
    // or the next Draw() would take old roads and marks for present ones.
    m_isDrawn = false;
    m_lineInfoList.clear();
    m_darkRoadPathDic.clear();
    m_keys.placed.clear();
    m_lanterns.placed.clear();
    m_roadPathAutoLine = nullptr;
    m_darkRoadPathAutoLine = nullptr;
    m_keyCollectBossGO = nullptr;
}

// ---- Squares that open in stages.

void KumamotoBoard::drawRoads()
{
    if (!m_roadPathAutoLine) {
        m_roadPathAutoLine =
            board().InstantiateRoadPathInMap(*m_roadPathContentsPrefab).GetComponent<RoadPathAutoLine>();
        m_roadPathAutoLine->Initialize(RoadPathAutoLine::PathColorType::Stage2);
    }
    // An empty list of open squares means that all are shown. With 1, 2 and 3 open, the road from
    // 3 to 4 is left out and square 4 is hidden.
    const std::vector<int> open = m_data.GetActiveSquareIds();
    const auto isShown = [&open](int squareId) { return open.empty() || Contains(open, squareId); };
    for (const auto& [from, to] : m_data.MapSquarePathList) {
        // The emplace stands last on purpose: a road is recorded only when it is really drawn. One
        // skipped because its square is closed is not in the set, and so is drawn by a later
        // Draw() once the square opens.
        if (isShown(from) && isShown(to) && !hasCurveLine(from, to) && m_lineInfoList.emplace(from, to).second)
            m_roadPathAutoLine->DrawLine(board().GetPointTransform(from), board().GetPointTransform(to));
        for (const int squareId : {from, to})
            squareImage(squareId).GetGameObject().SetActive(isShown(squareId));
    }
    m_roadPathAutoLine->SetCurvePathActive(m_data.ActiveSquareStatus);
}

// The board has a piece of its own there, named after its squares.
bool KumamotoBoard::hasCurveLine(int inFrom, int inTo) const
{
    // The name depends on the order of the squares, so both directions are tried.
    const GameObject& roads = m_roadPathAutoLine->GetGameObject();
    return roads.Find(MapManager::GetPathName(inFrom, inTo)) || roads.Find(MapManager::GetPathName(inTo, inFrom));
}

// ---- The dark road.

void KumamotoBoard::drawDarkRoads()
{
    // Built once. Later changes reach the standing road through LightRoad() and ChangeLight().
    if (m_darkRoadPathAutoLine)
        return;
    m_darkRoadPathAutoLine =
        &board().InstantiateDarkRoadPathInMap(*m_darkRoadPathContentsPrefab->GetComponent<DarkRoadPathAutoLine>());
    const Canvas& canvas = *m_mapHolder->RoadMapContentGO->GetComponentInParents<Canvas>();
    GameObject& camera = canvas.GetCamera()->GetGameObject();
    // The camera may already carry this component, in which case it is used again with the present
    // piece.
    auto& light = camera.GetOrAddComponent<DarkRoadLightHorsePositionUpdate>();
    light.Initialize(m_mapHolder->HorseGO->GetTransform());
    m_darkRoadPathAutoLine->Initialize(*m_darkRoadLightMaterial, light.HorsePositions(), *canvas.GetCamera(), &canvas,
                                       m_data.GetLanternArea());
    // Notes which status the light was built for, so that ChangeLight() can tell whether there is
    // anything to do.
    m_shownLanternStatus = m_data.LanternStatus;

    // First everything gets the dark material, then the walked squares, their roads and the goal
    // lose it again. In the reverse order this loop would darken them once more.
    for (const auto& [from, to] : m_data.MapSquarePathList) {
        Image& road = m_darkRoadPathAutoLine->DrawLine(board().GetPointTransform(from), board().GetPointTransform(to));
        road.SetMaterial(m_darkRoadLightMaterial);
        m_darkRoadPathDic.emplace(std::pair(from, to), &road);
        for (const int squareId : {from, to})
            squareImage(squareId).SetMaterial(m_darkRoadLightMaterial);
    }
    for (const auto& [from, to] : m_data.SquareHistoryList) {
        // LightRoad() frees the road and the square it leaves, not the one it reaches. With a
        // history of 1 to 2 and 2 to 5, square 5 is lit only by the line after it.
        LightRoad(from, to);
        squareImage(to).SetMaterial({});
    }
    // The goal is visible from the start. An id of 0 or less means that there is none.
    if (const int goal = m_data.GetDarkGoalSquareId(); goal > 0)
        squareImage(goal).SetMaterial({});
}

void KumamotoBoard::LightRoad(int inFrom, int inTo)
{
    if (m_darkRoadPathDic.empty())
        return;
    // Roads are stored in the direction of the path list, but may be walked the other way, so the
    // reversed pair is tried too. If neither is found, the square left behind is lit all the same.
    for (const auto& road : {std::pair(inFrom, inTo), std::pair(inTo, inFrom)}) {
        if (const auto image = Find(m_darkRoadPathDic, road)) {
            (*image)->SetMaterial({});
            break;
        }
    }
    squareImage(inFrom).SetMaterial({});
}

void KumamotoBoard::SetBlinking(bool inIsBlinking)
{
    if (!m_darkRoadPathAutoLine)
        return;
    if (inIsBlinking)
        m_darkRoadPathAutoLine->StatusDownEffect();
    else
        m_darkRoadPathAutoLine->StatusDownEffectStop();
}

Task<> KumamotoBoard::ChangeLight(CancellationToken inToken)
{
    if (!m_darkRoadPathAutoLine || m_shownLanternStatus == m_data.LanternStatus)
        co_return;
    // Switches the wall mask off on leaving the coroutine, also when the change is cancelled
    // midway.
    const Finally free([scenes = MorvekSceneManager::Instance()] {
        if (scenes)
            scenes->SetWallMaskActive(false);
    });
    co_await m_darkRoadPathAutoLine->ChangeLanternArea(m_data.GetLanternArea(), inToken);
    // Set only after the change has run through, so a cancelled one is tried again at the next
    // call.
    m_shownLanternStatus = m_data.LanternStatus;
}

// ---- Marks.

void KumamotoBoard::UpdateMarks()
{
    // An inactive kind passes an empty list, which makes placeMarks() remove the marks that still
    // stand.
    placeMarks(m_keys, m_data.IsActiveKeyPossessionNumUI() ? m_data.GetKeySquareId() : std::vector<int>());
    placeMarks(m_lanterns, m_data.IsPlayingDarkRoad() ? m_data.LanternSquareIds : std::vector<int>());
    if (!m_data.IsShowKeyCollectBoss()) {
        Destroy(m_keyCollectBossGO);
        // HasBoss() reads this reference, so it is cleared together with the object.
        m_keyCollectBossGO = nullptr;
    } else if (m_keyCollectBossPrefab && !m_keyCollectBossGO) {
        m_keyCollectBossGO = &place(*m_keyCollectBossPrefab, m_data.KeyCollectBossSquareId);
    }
}

// Anew when their number has changed.
void KumamotoBoard::placeMarks(Marks& ioMarks, const std::vector<int>& inSquareIds) const
{
    // Without its template a kind is passed over until Load() has brought it. When one of two keys
    // is gone, 2 differs from 1, so both marks are removed and one is placed.
    if (!ioMarks.prefab || ioMarks.placed.size() == inSquareIds.size())
        return;
    for (const Ref<GameObject>& mark : std::exchange(ioMarks.placed, {}))
        Destroy(mark);
    for (const int squareId : inSquareIds)
        ioMarks.placed.emplace_back(&place(*ioMarks.prefab, squareId));
}

GameObject& KumamotoBoard::place(GameObject& inPrefab, int inSquareId) const
{
    GameObject& mark = ObjectUtil::InstantiatePrefabToObject(inPrefab, board().PointContent());
    // Copies the local position of the square's point, so the mark is placed in the coordinates of
    // PointContent, its parent.
    mark.GetTransform().SetLocalPosition(board().GetPointTransform(inSquareId).LocalPosition());
    return mark;
}

}
