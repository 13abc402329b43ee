/*
 * Places the patrols on the board, marks the square each goes to next and moves them when the
 * reported squares change. Initialize comes first, and SetEnemy needs the loaded prefabs as well
 * as the square lookups that InitializeTiles fills. m_enemyIconDic keeps a patrol under its enemy
 * number, together with the square it was last sent to. Comparing that square with the one in
 * SneakApi tells whether a step is still to be shown.
 */
#include "Scripts/Events/Kofu/KofuAvoidEnemiesStageController.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/KofuMoveEnemyIcon.h"
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"
#include "Scripts/MasterData/MasterTable/Events/EventSquareMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(KofuAvoidEnemiesStageController)

namespace {

constexpr float STEP_SECONDS = 0.3f;

}

void KofuAvoidEnemiesStageController::Initialize(Shared<KofuData> inKofuData, Shared<QuestMapKofuNew> inQuestMap)
{
    m_kofuData = std::move(inKofuData);
    m_questMap = std::move(inQuestMap);
}

void KofuAvoidEnemiesStageController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/KofuMoveEnemyIcon2"), m_enemyPrefab);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/EnemyNextMoveSquare"), m_nextSquarePrefab);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/EnemyNextMoveSquareFrame"), m_nextSquareFramePrefab);
}

// Keeps two transforms for a square: its picture, which gives positions, and its point, which
// carries the mark. A square without a picture is left out of the first map, so positionOf throws
// std::out_of_range for it.
void KofuAvoidEnemiesStageController::InitializeTiles()
{
    const PlayerData& player = PlayerData::Current();
    const MapManager& board = m_questMap->Board();
    for (const int squareId :
         EventSquareMasterTable::GetSquareIdList(player.EventId, player.SelectEventFieldId, player.event_layer_num)) {
        // Squares are found by name, so the object for id 12 must be called "12".
        if (GameObject* const square = board.PathContent().Find(std::to_string(squareId)))
            m_squareRTDic[squareId] = square->GetTransform().AsRect();
        m_squarePointRTDic[squareId] = &board.GetPointTransform(squareId);
    }
}

Vec3 KofuAvoidEnemiesStageController::positionOf(int inSquareId) const
{
    return m_squareRTDic.at(inSquareId)->LocalPosition();
}

// ---- The patrols and their marks: one on the square's own picture, and a frame around it, below all of them.

void KofuAvoidEnemiesStageController::SetEnemy()
{
    const MapManager& board = m_questMap->Board();
    // SneakApi must hold a value here, as it is read without a test.
    for (const auto& [enemyNo, enemy] : m_kofuData->SneakApi->enemy_info) {
        GameObject& icon = ObjectUtil::InstantiatePrefabToObject(*m_enemyPrefab, board.PathContent());
        icon.SetAsLastSibling();
        // The mark has no parent yet; markNextSquare puts it under a point.
        GameObject& mark = ObjectUtil::InstantiatePrefab(*m_nextSquarePrefab);
        GameObject& frame = ObjectUtil::InstantiatePrefabToObject(*m_nextSquareFramePrefab, board.PointContent());
        frame.SetSiblingIndex(0);
        // Starting from the reported square makes IsEnemyMoving find no difference until new data
        // arrives.
        const Patrol patrol {icon.GetComponent<KofuMoveEnemyIcon>(), mark.GetTransform().AsRect(),
                             frame.GetTransform().AsRect(), enemy.square_id};
        patrol.icon->Initialize(m_questMap);
        patrol.icon->SetDirectStartPosition(positionOf(enemy.square_id));
        patrol.icon->SetDirection(positionOf(enemy.next).x);
        markNextSquare(patrol, enemy.next);
        m_enemyIconDic[enemyNo] = patrol;
    }
}

// Reuses the patrol's one mark and one frame. The mark changes its parent and gets its scale set
// back to 1 there, while the frame stays under its parent and is only moved by coordinates.
void KofuAvoidEnemiesStageController::markNextSquare(const Patrol& inPatrol, int inSquareId) const
{
    inPatrol.nextSquare->GetGameObject().SetParent(&m_squarePointRTDic.at(inSquareId)->GetGameObject());
    inPatrol.nextSquare->SetLocalScale(Vec3::ONE);
    const Vec3 square = positionOf(inSquareId);
    inPatrol.nextSquareFrame->SetAnchoredPosition({square.x, square.y});
}

void KofuAvoidEnemiesStageController::showMarks(const Patrol& inPatrol, bool inAreShown)
{
    inPatrol.nextSquare->GetGameObject().SetActive(inAreShown);
    inPatrol.nextSquareFrame->GetGameObject().SetActive(inAreShown);
}

// ---- Their steps.

bool KofuAvoidEnemiesStageController::IsEnemyMoving() const
{
    // After a restart with an invasion a step is due even where the squares already agree.
    if (m_kofuData->IsRestart && m_kofuData->SneakApi->battle_status == KofuData::Invaded)
        return true;
    return std::ranges::any_of(m_kofuData->SneakApi->enemy_info, [this](const auto& enemy) {
        // An enemy without an icon does not count. A patrol last sent to 5 but reported on 6 does.
        const auto patrol = Find(m_enemyIconDic, enemy.first);
        return patrol && patrol->squareId != enemy.second.square_id;
    });
}

Task<> KofuAvoidEnemiesStageController::EnemyInvasionEffect(bool inForwardTargetIsNextParam,
                                                            bool inNextSquareIsSquareIdParam, CancellationToken inToken)
{
    // The step ends early when the caller cancels or when this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    const CancellationToken token = linked.Token();
    co_await Frames(2, token);
    std::vector<Task<>> moves;
    for (const auto& [enemyNo, enemy] : m_kofuData->SneakApi->enemy_info) {
        const auto found = Find(m_enemyIconDic, enemyNo);
        if (!found)
            continue;
        Patrol& patrol = *found;
        showMarks(patrol, false);
        // The target is recorded before the icon arrives. For an enemy with square_id 6 and next
        // 7, two false flags send the icon to 6 and mark 7; two true flags send it to 7 and mark
        // 6.
        patrol.squareId = inForwardTargetIsNextParam ? enemy.next : enemy.square_id;
        moves.push_back(patrol.icon->ExecuteMoveEffect(positionOf(patrol.squareId), STEP_SECONDS, token));
        markNextSquare(patrol, inNextSquareIsSquareIdParam ? enemy.square_id : enemy.next);
    }
    co_await Frames(1, token);
    m_questMap->PlayEnemyMoveSE();
    // The moves are awaited together, so the patrols step side by side and not one after another.
    co_await WhenAll(std::move(moves));
    // Marks were hidden before the move and return only when all icons have arrived, so none
    // points ahead of a patrol still under way.
    for (const auto& [enemyNo, patrol] : m_enemyIconDic)
        showMarks(patrol, true);
    co_await Delay(STEP_SECONDS, token);
    m_questMap->ResetMoveScrollPosByMoveObj();
}

void KofuAvoidEnemiesStageController::BattleResult()
{
    // Nothing is hidden without patrol data or without the reload flag.
    if (!m_kofuData->SneakApi || !m_kofuData->SneakApi->reload_flg)
        return;
    const auto& enemies = m_kofuData->SneakApi->enemy_info;
    const int here = m_questMap->CurrentSquareId;
    // An enemy standing on the party's square goes before one heading there: on square 5, an enemy
    // at 5 is taken even if another has 5 as its next.
    auto fought = FindIf(enemies, [=](const auto& enemy) { return enemy.second.square_id == here; });
    if (!fought)
        fought = FindIf(enemies, [=](const auto& enemy) { return enemy.second.next == here; });
    if (!fought)
        return;
    if (const auto patrol = Find(m_enemyIconDic, fought->first)) {
        // Hidden, not destroyed: the entry stays in the map, and IsEnemyAvailable still counts it.
        patrol->icon->GetGameObject().SetActive(false);
        showMarks(*patrol, false);
    }
}

Task<> KofuAvoidEnemiesStageController::RemoveAllEnemies(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const Shared<Sequence> fading = Tweens::MakeSequence();
    // Inserting each fade at 0 starts them all at the same time.
    for (const auto& [enemyNo, patrol] : m_enemyIconDic)
        fading->Insert(0, patrol.icon->GetFadeOutTween());
    co_await fading->Wait(linked.Token(), TweenCancel::Complete);
    // The map is emptied before the objects go, so no entry is left that refers to a destroyed
    // icon. Mark and frame need their own Destroy, as they are not children of the icon.
    for (const auto& [enemyNo, patrol] : std::exchange(m_enemyIconDic, {})) {
        Destroy(&patrol.nextSquare->GetGameObject());
        Destroy(&patrol.nextSquareFrame->GetGameObject());
        Destroy(&patrol.icon->GetGameObject());
    }
}

}
