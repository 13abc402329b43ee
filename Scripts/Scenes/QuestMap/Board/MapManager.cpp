/*
 * Keeps the squares of a board and the named paths between them, and moves a piece along a path.
 * Initialize lists the square ids and InitializeTile then pairs them with images by position,
 * which GetSquareImage and all that builds on it need. The paths are TweenPath components on the
 * board's own object, gathered into a list that is searched by name. MoveTween turns the points of
 * one into positions and hands them to a tween, through virtual steps that a derived board can
 * change.
 */
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/Sortie/BattleData.h"

namespace Morvek {

VIEW(TweenPath, pathName, path)
VIEW(MapManager, m_squareFrameColorType, m_mapTitleText, m_pointContent, m_pathContent, m_pointImageList, m_curve,
     PieceMoveTime, Weather)

namespace {

std::out_of_range noSuchSquare(int inSquareId)
{
    return std::out_of_range(Format("The board has no square {}", inSquareId));
}

}

void MapManager::Initialize(const std::vector<int>& inSquareIds, Ref<SpriteAtlas> inAtlas)
{
    m_squareDataList.clear();
    for (const int squareId : inSquareIds)
        m_squareDataList.push_back({.SquareId = squareId});
    m_sceneSpriteAtlas = inAtlas;
}

void MapManager::InitializeTile()
{
    for (size_t i = 0; i < m_pointImageList.size(); ++i) {
        // The pairing is by index alone. If there are more images than square ids, at throws.
        m_squareDataList.at(i).SquareImage = m_pointImageList[i];
        showCategory(*m_pointImageList[i], i == 0 ? BattleData::TILE_START : BattleData::TILE_UNREACHED);
    }
}

void MapManager::SetMapTitle(const std::string& inTitle) { m_mapTitleText->SetText(inTitle); }

void MapManager::UpdateTileSprite(int inSquareId, int inCategory)
{
    showCategory(GetSquareImage(inSquareId), inCategory);
}

void MapManager::showCategory(Image& ioImage, int inCategory) const
{
    // The atlas names its sprites by two numbers of at least two digits: a replaced category of 3
    // with frame colour 1 looks for "03_01".
    ioImage.SetSprite(m_sceneSpriteAtlas->Find(
        Format("{:02}_{:02}", BattleData::ReplaceCategoryId(inCategory), m_squareFrameColorType)));
}

Image& MapManager::GetSquareImage(int inSquareId) const
{
    const auto square = Find(m_squareDataList, inSquareId, &SquareData::SquareId);
    // A throw in a conditional has no type of its own, so the result stays a reference to the
    // image and nothing is copied.
    return square ? *square->SquareImage : throw noSuchSquare(inSquareId);
}

RectTransform& MapManager::GetPointTransform(int inSquareId) const
{
    for (const Ref<Image>& point : m_pointImageList) {
        if (point->GetGameObject().Name() == std::to_string(inSquareId))
            return point->GetRectTransform();
    }
    throw noSuchSquare(inSquareId);
}

Vec2 MapManager::GetPathAnchoredPositionById(int inSquareId) const
{
    return GetSquareImage(inSquareId).GetRectTransform().AnchoredPosition();
}

std::string MapManager::GetPathName(int inStartId, int inFinishId) { return Format("{}-{}", inStartId, inFinishId); }

void MapManager::InitializeTweenPath()
{
    // The list is built anew from the components of this object, so a path that was only added
    // through AddTweenPathList and lives elsewhere drops out.
    m_tweenPathList.clear();
    for (Component* component : GetGameObject().Components()) {
        if (auto* const path = dynamic_cast<TweenPath*>(component))
            AddTweenPathList(*path);
    }
}

void MapManager::CreateTweenPath(const std::string& inPathName, int inStartId, int inNextId)
{
    // Names carry the direction, so an existing "3-4" ends the call here but doesn't stand in for
    // "4-3".
    if (IsPathExists(inPathName))
        return;
    // Both squares are looked up before the component is added. An unknown id thus throws without
    // leaving an empty path on the board.
    std::vector<Ref<RectTransform>> points {&GetSquareImage(inStartId).GetRectTransform(),
                                            &GetSquareImage(inNextId).GetRectTransform()};
    TweenPath& path = GetGameObject().AddComponent<TweenPath>();
    path.pathName = inPathName;
    path.path = std::move(points);
    // Gathering everything again lists the new component exactly once, and uses a derived board's
    // own way of doing so.
    InitializeTweenPath();
}

TweenPath* MapManager::GetTweenPath(std::string_view inPathName) const
{
    const auto path = FindIf(m_tweenPathList, [=](auto& known) { return known->pathName == inPathName; });
    return path ? path->Get() : nullptr;
}

GameObject& MapManager::InstantiateRoadPathInMap(GameObject& inPrefab)
{
    GameObject& road = ObjectUtil::InstantiatePrefabToObject(inPrefab, getPathContentParentGO());
    road.SetSiblingIndex(1);
    road.GetRectTransform().SetSizeDelta({});
    road.GetRectTransform().SetAnchoredPosition({});
    return road;
}

Task<> MapManager::MoveTween(const std::string& inPathName, CancellationToken inToken)
{
    setMoveDestinations(inPathName);
    // The positions are worked out now, at the start of the move; points that shift later don't
    // bend a move under way.
    const Shared<Tween> move = Tweens::Path(MoveObj->GetTransform(), getMoveLocation(), PieceMoveTime, false);
    // An empty curve is not passed on, which leaves the tween its own easing.
    if (!m_curve.points.empty())
        move->SetEase(m_curve);
    return move->Wait(inToken);
}

void MapManager::setMoveDestinations(const std::string& inPathName)
{
    // Cleared first, or the piece would run through the points of the previous move again. The
    // order of the path is kept, from start to finish.
    m_moveToDestinationArray.clear();
    for (const Ref<RectTransform>& point : Ref<TweenPath>(GetTweenPath(inPathName))->path)
        m_moveToDestinationArray.push_back(point->LocalPosition());
}

}
