/*
 * Moves the piece by creating a path from its last square to the target, turning its picture and
 * then letting the board run the movement. The last square is remembered between moves and names
 * the start of the next path. Initialize must come first, since the board and the piece are
 * reached through the holder.
 */
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"

#include "Engine/Animation/Tween.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"

namespace Morvek {

VIEW(QuestMapHorse)

void QuestMapHorse::Initialize(MapHolder& inHolder) { m_holder = &inHolder; }

float QuestMapHorse::GetHorseMoveAngle(const std::string& inPathName) const
{
    // Only the two ends count, so a path that bends left on its way but ends further right still
    // gives 1.
    const auto& points = Ref<TweenPath>(m_holder->MapManager->GetTweenPath(inPathName))->path;
    const Vec2 way = points.back()->AnchoredPosition() - points.front()->AnchoredPosition();
    if (way.x * way.x + way.y * way.y < 1e-10f)
        return 0;
    return way.x > 0 ? 1 : -1;
}

Task<bool> QuestMapHorse::PlayHorse(AbstractSallyForwardApi inForwardApi, int inNextSquareId, CancellationToken inToken)
{
    const bool isHop = inNextSquareId > 0;
    const int target = isHop ? inNextSquareId : inForwardApi.square_id;
    const int from = m_previousTile == 0 ? START_SQUARE : m_previousTile;
    const std::string pathName = MapManager::GetPathName(from, target);
    const Ref<MapManager> board = m_holder->MapManager;
    board->CreateTweenPath(pathName, from, target);
    // Recorded before the first wait, so whatever reads it during the movement already finds the
    // target.
    m_previousTile = target;

    co_await turnHorse(pathName, inToken);
    board->MoveObj = m_holder->HorseGO;
    co_await board->MoveTween(pathName, inToken);
    co_return isHop;
}

Task<> QuestMapHorse::turnHorse(std::string inPathName, CancellationToken inToken)
{
    constexpr float SECONDS = 0.5f;
    const Ref<Transform> picture = &m_holder->PieceIcon->PieceEventContent->GetTransform();
    const Vec3 scale = picture->LocalScale();
    // A positive x scale faces right. With a scale of 0.8 and a path to the left, the product is
    // -0.8, so x is tweened from 0.8 to -0.8; a path to the right gives 0.8 and no turn.
    if (const float facing = GetHorseMoveAngle(inPathName); facing == 0 || facing * scale.x > 0)
        co_return;
    co_await NextFrame(inToken);
    co_await Tweens::Scale(*picture, {-scale.x, scale.y, scale.z}, SECONDS)->Wait(inToken);
}

}
