/*
 * Places the icons of the tower defence on the board and plays the enemies' turn from what
 * KofuData has recorded. InitializeTiles comes after Initialize and the loading of the prefabs,
 * and fills the table of squares on which positions and scrolling depend. EnemyInvasionEffect then
 * runs a phase in a fixed order: banner, moves, lost bases, new enemies, cannon shot, and the
 * request that ends the phase. Between phases BattleResult removes what has fallen, and
 * UpdateMapPath opens roads and clears the enemies once the defence is over. The icon maps say
 * what is on the board, so they must change together with the objects.
 */
#include "Scripts/Events/Kofu/KofuTowerDefenseController.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/KofuMoveEnemyIcon.h"
#include "Scripts/Events/Kofu/KofuStageEffects.h"
#include "Scripts/Events/Kofu/KofuTowerDefenseMapPath.h"
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"
#include "Scripts/MasterData/MasterTable/Events/EventSquareMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(KofuTowerDefenseController)

namespace {

namespace Terms = LocalizationKeys::EVENT::KOFU;
using Fox = TextInfoData::FoxSituation;

constexpr int FOCUST_SQUARE_ID = 42; // where the enemies come from
constexpr float CANNOINBALL_EFFECT_WAIT_TIME = 0.5f, CANNOINBALL_MOVE_TIME = 0.5f, ENEMY_EFFECT_WAIT_TIME = 0.8f;
constexpr float ENEMY_SECONDS = 0.3f;

std::string soundPath(std::string_view inName)
{
    return AssetPathUtil::GetSEPathName(inName, AssetPathUtil::TypeEnum::mp3);
}

// A square without an icon is left alone, so loseBases can pass every target without checking it
// first.
void remove(std::map<int, Ref<GameObject>>& ioIcons, int inSquareId)
{
    if (const auto icon = ioIcons.find(inSquareId); icon != ioIcons.end()) {
        Destroy(icon->second);
        ioIcons.erase(icon);
    }
}

}

// Both pointers are used without a check by the other methods, so this has to run before any of
// them.
void KofuTowerDefenseController::Initialize(Shared<KofuData> inKofuData, Shared<QuestMapKofuNew> inQuestMap)
{
    m_kofuData = std::move(inKofuData);
    m_questMap = std::move(inQuestMap);
}

void KofuTowerDefenseController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The prefab and sound members are filled by the loading of this list; until that is done,
    // addIcon has nothing to copy.
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/BattleFlagIcon"), m_battleFlagPrefab);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/CannonSquareIcon"), m_cannonPrefab);
    ioAssetList.emplace_back(AssetPathUtil::EventView("Telop/EnemyInvasionTelop"), m_telopPrefab);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/KofuBombEffect"), m_bombPrefab);
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/KofuMoveEnemyIcon1"), m_enemyPrefab);
    ioAssetList.emplace_back(soundPath("Event/Kofu/CannonShot"), m_cannonShotSE);
    ioAssetList.emplace_back(soundPath("Event/Kofu/CannonExplosion"), m_cannonExplosionSE);
}

Task<> KofuTowerDefenseController::TowerDefenseAssetLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    SetAssetLoad(assets);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

// ---- What stands on the board.

Vec3 KofuTowerDefenseController::positionOf(int inSquareId) const
{
    // Only squares that InitializeTiles found on the board are in the table; at() throws for any
    // other id.
    return m_squareRTDic.at(inSquareId)->LocalPosition();
}

GameObject& KofuTowerDefenseController::addIcon(GameObject& inPrefab, Vec3 inPosition)
{
    // The icon goes under PathContent, where InitializeTiles looks up the squares, and takes over
    // a square's local position unchanged. As last sibling it comes after the icons that were
    // added earlier.
    GameObject& icon = ObjectUtil::InstantiatePrefabToObject(inPrefab, m_questMap->Board().PathContent());
    icon.GetTransform().SetLocalPosition(inPosition);
    icon.SetAsLastSibling();
    return icon;
}

KofuMoveEnemyIcon& KofuTowerDefenseController::addEnemy(int inEnemyNo, int inSquareId)
{
    KofuMoveEnemyIcon& icon = *addIcon(*m_enemyPrefab, positionOf(inSquareId)).GetComponent<KofuMoveEnemyIcon>();
    icon.Initialize(m_questMap);
    // addIcon has just made the enemy the last sibling, so the party's piece has to be raised
    // above it again.
    m_questMap->RaisePiece();
    m_enemyIconDic[inEnemyNo] = {&icon, inSquareId};
    return icon;
}

void KofuTowerDefenseController::InitializeTiles()
{
    const PlayerData& player = PlayerData::Current();
    // A filled table means that bases and cannons are already placed. Skipping the loop keeps a
    // second call from putting a second icon on each square.
    if (m_squareRTDic.empty()) {
        for (const int squareId : EventSquareMasterTable::GetSquareIdList(player.EventId, player.SelectEventFieldId,
                                                                          player.event_layer_num)) {
            GameObject* const square = m_questMap->Board().PathContent().Find(std::to_string(squareId));
            if (!square)
                continue;
            m_squareRTDic[squareId] = square->GetTransform().AsRect();
            // The master table gives what the square was at first, KofuData what it is now. A base
            // that enemies have taken differs between the two and gets no flag.
            const int category = m_questMap->MasterCategoryOf(squareId);
            if (category != m_kofuData->GetCurrentCategoryId(squareId)) // lost, or beaten
                continue;
            if (category == BattleData::TILE_BATTLE_FLAG)
                m_battleFlagDic[squareId] = &addIcon(*m_battleFlagPrefab, positionOf(squareId));
            else if (category == BattleData::TILE_CANNON)
                m_cannonballDic[squareId] = &addIcon(*m_cannonPrefab, positionOf(squareId));
        }
    }
    // A board may lack this component; the pointer is then null and UpdateMapPath does nothing.
    m_towerDefenseMapPath = m_questMap->Board().GetComponent<KofuTowerDefenseMapPath>();
    if (m_towerDefenseMapPath)
        m_towerDefenseMapPath->Initialize(m_kofuData);
    // Enemies come after the flags and cannons, so their icons are later siblings than these.
    if (m_kofuData->IsTowerDefense)
        SetFirstEnemyIcon();
    showBosses();
}

void KofuTowerDefenseController::SetFirstEnemyIcon()
{
    // The record is emptied as it is read, so calling this again does not place the same enemies
    // twice.
    for (const auto& [enemyNo, squareId] : std::exchange(m_kofuData->EnemyInfoDic, {}))
        addEnemy(enemyNo, squareId).SetDirectStartPosition(positionOf(squareId));
}

void KofuTowerDefenseController::SetActiveAllIcon(bool inIsActive)
{
    IsActiveAllIcon = inIsActive;
    for (const auto& [enemyNo, enemy] : m_enemyIconDic)
        enemy.icon->GetGameObject().SetActive(inIsActive);
    for (const Icons* const icons : {&m_battleFlagDic, &m_cannonballDic}) {
        for (const auto& [squareId, icon] : *icons)
            icon->SetActive(inIsActive);
    }
}

bool KofuTowerDefenseController::IsMoveEnemySquare(int inSquareId) const
{
    // The map is keyed by enemy number, so the square has to be searched for. It is the square
    // recorded for the enemy that counts, not where its icon is during a glide.
    const auto stands = [inSquareId](const auto& enemy) { return enemy.second.squareId == inSquareId; };
    return m_kofuData->IsTowerDefense && std::ranges::any_of(m_enemyIconDic, stands);
}

bool KofuTowerDefenseController::IsTowerDefenseEnemySquare(int inSquareId) const
{
    return IsMoveEnemySquare(inSquareId) || m_cannonballDic.contains(inSquareId);
}

void KofuTowerDefenseController::MarkEnemySquares()
{
    for (const auto& [enemyNo, enemy] : m_enemyIconDic) {
        // Only the tile's picture changes here, while takeSquare also writes to SquareDic.
        if (enemy.squareId != m_questMap->CurrentSquareId)
            m_questMap->Board().UpdateTileSprite(enemy.squareId, BattleData::TILE_ENEMY);
    }
}

// The reply has described the board without them.
void KofuTowerDefenseController::takeSquare(int inSquareId)
{
    m_kofuData->SquareDic.Set(inSquareId, BattleData::TILE_ENEMY);
    m_questMap->Board().UpdateTileSprite(inSquareId, BattleData::TILE_ENEMY);
}

void KofuTowerDefenseController::focus(int inSquareId)
{
    m_questMap->MoveScrollPosByMoveObj(m_squareRTDic.at(inSquareId)->GetGameObject());
}

void KofuTowerDefenseController::BattleResult()
{
    // When BattleEnemyNo matches no icon, nothing is removed.
    if (const auto beaten = m_enemyIconDic.find(m_kofuData->BattleEnemyNo); beaten != m_enemyIconDic.end()) {
        Destroy(&beaten->second.icon->GetGameObject());
        m_enemyIconDic.erase(beaten);
    }
    if (m_cannonballDic.contains(m_questMap->CurrentSquareId)) {
        // The square is kept because the map forgets it with the icon: UpdateMapPath scrolls there
        // when no cannon is left.
        m_cannonballSquareId = m_questMap->CurrentSquareId;
        remove(m_cannonballDic, m_cannonballSquareId);
    }
}

// ---- The enemies' turn.

Task<> KofuTowerDefenseController::EnemyInvasionEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const CancellationToken token = linked.Token();
    // The exchange returns the old value, so the banner plays on the first call of a phase. After
    // a battle has interrupted the phase the flag is still true, and the next call goes on without
    // the banner.
    if (!std::exchange(m_isEnemyInvasionEffect, true))
        co_await playBanner(token);
    // Bases fall only after the enemies have arrived, so a flag does not vanish ahead of the move
    // that takes it.
    if (!m_kofuData->EnemyMoveDic.IsEmpty()) {
        co_await moveEnemies(token);
        co_await loseBases(token);
    }
    // Once the survey is finished, no enemy is added, no cannon fires and no end of the phase is
    // requested.
    if (m_kofuData->IsFinish)
        co_return;
    if (!m_kofuData->EnemyRepopDic.IsEmpty())
        co_await placeNewEnemies(token);
    if (m_kofuData->CannonballSquareId != 0)
        co_await fireCannon(token);
    // With a ScoutApi the phase stays open: the flag remains set for the next call and the turn is
    // not completed. Otherwise the request is awaited first, and the flag and the record change
    // only after it.
    if (!m_kofuData->ScoutApi) {
        co_await SallyApiRepository::EnemyPhaseEnd(token);
        m_isEnemyInvasionEffect = false;
        m_kofuData->CompleteTowerDefenseEnemyTurn();
    }
    m_questMap->ResetMoveScrollPosByMoveObj();
}

Task<> KofuTowerDefenseController::playBanner(CancellationToken inToken)
{
    const Ref<EnemyInvasionTelop> banner =
        &m_questMap->Holder().InstantiatePrefabToCanvas<EnemyInvasionTelop>(*m_telopPrefab);
    co_await banner->StartEffect(inToken);
    Destroy(&banner->GetGameObject());
}

Task<> KofuTowerDefenseController::moveEnemies(CancellationToken inToken)
{
    std::set<int> targets;
    std::vector<Task<>> moves;
    for (const auto& [enemyNo, squareId] : m_kofuData->EnemyMoveDic)
        targets.insert(squareId);
    // The set is sorted, so the map turns to the lowest target id. Taking the first element needs
    // at least one move, which EnemyInvasionEffect has checked.
    focus(*targets.begin());
    for (const auto& [enemyNo, squareId] : m_kofuData->EnemyMoveDic) {
        // An enemy without an icon has nothing to animate, but its target stays in the set and is
        // still taken below.
        const auto enemy = Find(m_enemyIconDic, enemyNo);
        if (!enemy)
            continue;
        // The new square is recorded before the glide, so the redraw below marks where the enemies
        // arrive and not where they came from.
        enemy->squareId = squareId;
        moves.push_back(enemy->icon->ExecuteMoveEffect(positionOf(squareId), ENEMY_SECONDS, inToken));
    }
    m_questMap->PlayEnemyMoveSE();
    co_await WhenAll(std::move(moves));
    m_questMap->InitializeSquareSprites(); // where they stood, too
    // The redraw comes before takeSquare, which then writes the new squares over it. The party's
    // own square is left out and keeps its tile.
    targets.erase(m_questMap->CurrentSquareId);
    std::ranges::for_each(targets, [this](int squareId) { takeSquare(squareId); });
    co_await Delay(ENEMY_EFFECT_WAIT_TIME, inToken);
}

Task<> KofuTowerDefenseController::loseBases(CancellationToken inToken)
{
    // Comparing sizes shows whether any flag was removed. With 3 bases, of which 2 are reached, 1
    // is left and the message names 1; with no loss there is no message. A base under the party's
    // piece stays.
    const size_t before = m_battleFlagDic.size();
    for (const auto& [enemyNo, squareId] : m_kofuData->EnemyMoveDic) {
        if (squareId != m_questMap->CurrentSquareId)
            remove(m_battleFlagDic, squareId);
    }
    const int left = int(m_battleFlagDic.size());
    if (m_battleFlagDic.size() == before)
        co_return;
    const std::string message = left == 0 ? Terms::LOSE_BASE_ALL_TEXT.Text() : Format(Terms::LOSE_BASE_TEXT, left);
    co_await AdvManager::PlayAdv(Make<AdvSimpleMessageData>(message), inToken);
}

Task<> KofuTowerDefenseController::placeNewEnemies(CancellationToken inToken)
{
    std::vector<Task<>> appearances;
    for (const auto& [enemyNo, squareId] : m_kofuData->EnemyRepopDic) {
        // Each enemy is added transparent, and the fades are awaited together. The squares turn
        // into enemy squares only after that, when the newcomers can be seen.
        appearances.push_back(addEnemy(enemyNo, squareId).ExecuteAppearanceEffect(ENEMY_SECONDS, inToken));
    }
    focus(FOCUST_SQUARE_ID);
    co_await WhenAll(std::move(appearances));
    for (const auto& [enemyNo, squareId] : m_kofuData->EnemyRepopDic)
        takeSquare(squareId);
    co_await Delay(ENEMY_EFFECT_WAIT_TIME, inToken);
}

Task<> KofuTowerDefenseController::fireCannon(CancellationToken inToken)
{
    const int cannon = m_kofuData->CannonballSquareId, target = m_kofuData->CannonballTargetId;
    focus(cannon);
    co_await Delay(CANNOINBALL_EFFECT_WAIT_TIME, inToken);
    MorvekSoundManager::PlaySe(m_cannonShotSE);
    // A cannon that fires must still have its icon on the board, since at() throws for a missing
    // square.
    const Task<> flash = m_cannonballDic.at(cannon)->GetComponent<KofuCannonSquareIcon>()->Shot(inToken);
    co_await Delay(CANNOINBALL_EFFECT_WAIT_TIME, inToken);
    MapScrollPathManager* const board = m_questMap->ScrollingBoard();
    // Without a scrolling board an empty task takes the place of the scroll, and only the flash is
    // waited for.
    co_await WhenAll({flash, board ? board->MoveToSquareIdAnim(target, CANNOINBALL_MOVE_TIME, inToken) : Task<>()});

    focus(target);
    const Ref<KofuBombEffect> shell = addIcon(*m_bombPrefab, positionOf(target)).GetComponent<KofuBombEffect>();
    MorvekSoundManager::PlaySe(m_cannonExplosionSE);
    co_await shell->Bomb(positionOf(target), inToken);
    // The square is taken while the shell still lies on it, and the shell is removed afterwards,
    // as KofuBombEffect leaves that to its caller.
    takeSquare(target);
    Destroy(&shell->GetGameObject());
    co_await Delay(ENEMY_EFFECT_WAIT_TIME, inToken);
    // The voice is taken out of the record, so a later shot does not repeat it.
    co_await m_questMap->AdvQuestMapLeftInOutStart(std::exchange(m_kofuData->ShellfireCutinVoice, {}), inToken);
    co_await m_questMap->PlayFrontFadeFox(Fox::KofuShellfire, inToken);
}

// ---- Roads that open.

Task<> KofuTowerDefenseController::UpdateMapPath(CancellationToken inToken)
{
    if (!m_towerDefenseMapPath || !m_towerDefenseMapPath->IsUpdateActiveStatus())
        co_return;
    const CancellationSource linked {inToken, DestroyToken()};
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // The view goes to the first cannon that still stands, or to the one that fell last if there
    // is none.
    focus(m_cannonballDic.empty() ? m_cannonballSquareId : m_cannonballDic.begin()->first);
    co_await scenes->Fade(SceneFadeType::Out, linked.Token(), MorvekSceneManager::FADE_SPEED_SLOW);
    // Roads, boss icons and enemies change between the fade out and the fade in, so the player
    // does not see them switch.
    m_towerDefenseMapPath->UpdateActiveStatus();
    showBosses();
    if (!m_kofuData->IsTowerDefense) {
        // The exchange empties the map before the redraw, so InitializeSquareSprites finds no
        // enemies left to mark.
        for (const auto& [enemyNo, enemy] : std::exchange(m_enemyIconDic, {}))
            Destroy(&enemy.icon->GetGameObject());
        m_questMap->InitializeSquareSprites();
    }
    co_await scenes->Fade(SceneFadeType::In, linked.Token(), MorvekSceneManager::FADE_SPEED_SLOW);
    co_await m_questMap->PlayFrontFadeFox(Fox::KofuOpenQuestMapPath, linked.Token());
    co_await m_questMap->PlayFrontFadeFox(Fox::KofuStageDefeatCannon, linked.Token());
    focus(m_questMap->CurrentSquareId);
}

// The cannons that are left once the roads to them are open are guarded by leaders.
void KofuTowerDefenseController::showBosses() const
{
    if (m_kofuData->ActiveSquareStatus < 2)
        return;
    for (const auto& [squareId, icon] : m_cannonballDic)
        icon->GetComponent<KofuCannonSquareIcon>()->ShowBossIcon();
}

}
