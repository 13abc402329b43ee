/*
 * Decides, each time the map is shown, whether the step waits for the player or goes on by itself.
 * showMapUI sets up the defence, lets speech and stories play out, then asks the helper that fits
 * ProgressStatus. A helper answers true when it has settled the step itself; on false the survey's
 * own showMapUI takes over. The enemies of the defence and the patrols both lead to
 * EncountMoveEnemy, which prepares the battle and skips the tap. What the steps share is kept in
 * kofu() and the two stage controllers.
 */
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Events/Kofu/KofuAvoidEnemiesStageController.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/KofuMapUi.h"
#include "Scripts/Events/Kofu/KofuTowerDefenseController.h"
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"
#include "Scripts/Events/Research/CommonResearchPartyMapUi.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/Events/EventSallyData.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"

// What happens before the tap: the enemies of the defence act, the patrols walk, and whoever is reached has to fight.
namespace Morvek {

Task<> QuestMapKofuNew::showMapUI(CancellationToken inToken)
{
    if (kofu().IsTowerDefense)
        co_await prepareDefense(inToken);
    if (isOnEarlierMap()) // the party speaks before the stories
        co_await AdvQuestMapRightInOutStart(std::exchange(kofu().RestartVoice, {}), inToken);
    co_await executeAfterBattleRecollection(inToken);
    co_await PlayFrontFadeFox(FoxSituation::BattleEndedReturnMapAdvAfter, inToken);
    // The exchange empties RestartVoice as it is read. On an earlier map the party has already
    // spoken above, so this call gets an empty value; elsewhere it is the first to take it, and
    // the voice follows the stories.
    co_await AdvQuestMapRightInOutStart(std::exchange(kofu().RestartVoice, {}), inToken);
    if (m_towerDefenseController)
        co_await m_towerDefenseController->UpdateMapPath(inToken);

    // The order of the || below matters: checkWarp doesn't just ask, it also moves the step on, so
    // it is tried only when the defence has left the step open.
    bool isHandled = false;
    if (kofu().IsSneakProgressStatus())
        isHandled = co_await showMapUISneak(inToken);
    else if (kofu().ProgressStatus == KofuData::TowerDefense)
        isHandled = co_await showMapUITowerDefense(inToken) || checkWarp();
    else if (kofu().ProgressStatus == KofuData::FinalBoss)
        isHandled = checkWarp();
    if (!isHandled)
        co_await QuestMapResearchNew::showMapUI(inToken);
}

bool QuestMapKofuNew::checkWarp()
{
    if (!isWarpDue())
        return false;
    goOnWithoutTap();
    return true;
}

// ---- The defence.

// It begins during a visit to the map, and shows itself on a resting place.
Task<> QuestMapKofuNew::prepareDefense(CancellationToken inToken)
{
    // Built on the first call alone, so later ones skip the loading. The icons start hidden and
    // stay so until the piece stands on a resting place.
    if (!m_towerDefenseController) {
        initializeController();
        co_await m_towerDefenseController->TowerDefenseAssetLoad(inToken);
        m_towerDefenseController->InitializeTiles();
        m_towerDefenseController->SetActiveAllIcon(false);
        InitializeSquareSprites();
    }
    m_towerDefenseController->SetFirstEnemyIcon();
    m_mapUiClass->ChangeTowerDefenseUI();
    co_await executeFogEffect(inToken);
    if (kofu().SelectedSquareCategoryId == BattleData::TILE_HP_RESTORATION) {
        // The icons are switched on between the two fades, where the change isn't seen. Once they
        // are active, later resting places go straight on to the stories.
        if (!m_towerDefenseController->IsActiveAllIcon) {
            const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
            co_await scenes->Fade(SceneFadeType::Out, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
            m_towerDefenseController->SetActiveAllIcon(true);
            co_await scenes->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
        }
        co_await executeBeforeBattleRecollection(inToken);
    }
    co_await PlayFrontFadeFox(FoxSituation::ReturnPoint, inToken);
}

Task<bool> QuestMapKofuNew::showMapUITowerDefense(CancellationToken inToken)
{
    if (!kofu().IsTowerDefenseArea)
        co_return false;
    // The enemies act before the goal is looked at: if they bring a battle, true is returned here
    // and the goal square has to wait.
    if (kofu().IsEnemyTurn && kofu().HasEnemyData && co_await playEnemyPhase(inToken))
        co_return true;
    if (!kofu().IsTowerDefenseGoalSquare(CurrentSquareId))
        co_return false;
    kofu().SelectedSquareId = CurrentSquareId; // the server leads on from here
    goOnWithoutTap();
    co_return true;
}

Task<bool> QuestMapKofuNew::playEnemyPhase(CancellationToken inToken)
{
    co_await m_towerDefenseController->EnemyInvasionEffect(inToken);
    // Asked after the effect, so the enemies' last move is still shown. The server hears of the
    // end before the way home begins, and Forever keeps this step from running on into the
    // encounter below.
    if (kofu().IsFinish) {
        co_await SallyApiRepository::EnemyPhaseEnd(inToken);
        ReturnToHome(true);
        co_await Forever(inToken);
    }
    if (!kofu().IsTowerDefenseEnemyEncount(CurrentSquareId) || !kofu().ScoutApi)
        co_return false;
    m_mapHolder->PieceIcon->PlayEnemyIconSE();
    co_await executeBeforeBattleRecollection(inToken);
    co_await EncountMoveEnemy(kofu().ScoutApi, inToken);
    co_return true;
}

// ---- The patrols.

Task<bool> QuestMapKofuNew::showMapUISneak(CancellationToken inToken)
{
    // Comes first because restartMap ends in Forever: a stage that begins again must not go on to
    // the interrupt or the patrols of the old one.
    if (kofu().SneakApi && kofu().SneakApi->reload_flg)
        co_await restartMap(inToken);
    if (kofu().IsInterrupt && co_await interruptMap(inToken))
        co_return true;
    // SneakApi is tested again since an interrupt can be set without it, and playPatrols reads it
    // unchecked.
    if (!kofu().SneakApi || !m_avoidEnemiesStageController->IsEnemyMoving())
        co_return false;
    co_return co_await playPatrols(inToken);
}

Task<bool> QuestMapKofuNew::playPatrols(CancellationToken inToken)
{
    const bool isInvaded = kofu().SneakApi->battle_status == KofuData::Invaded;
    const bool isRestart = kofu().IsRestart;
    // The two flags are never both true: an invasion after a restart gives (true, false), one
    // without a restart (false, true), and no invasion (false, false).
    co_await m_avoidEnemiesStageController->EnemyInvasionEffect(isRestart && isInvaded, !isRestart && isInvaded,
                                                                inToken);
    if (!isInvaded)
        co_return false;
    m_mapHolder->PieceIcon->PlayEnemyIconSE();
    co_await EncountMoveEnemy(kofu().InvadedScoutApi, inToken);
    co_return true;
}

// Whom a patrol has stopped begins the stage again, from where the server puts him.
Task<> QuestMapKofuNew::restartMap(CancellationToken inToken)
{
    m_sallyData->Info.clear();
    co_await AdvManager::PlayAdv(
        Make<AdvSimpleMessageData>(LocalizationKeys::EVENT::KOFU::FAILED_BY_ENCOUNTER_ENEMY_ADV_TEXT.Text()), inToken);
    PlayerData::Current().CanWeReturnToEvent = true;
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(
        MorvekScene::QuestMap, QuestMapChoice::FromMap(Make<QuestMapArguments>(Make<EventSallyData>())), true);
    co_await Forever(inToken);
}

Task<bool> QuestMapKofuNew::interruptMap(CancellationToken inToken)
{
    // On square 32 the patrols are cleared away and the step goes on; on square 31 the interrupt
    // is passed over and the patrols still get their turn.
    if (CurrentSquareId != LAST_INTERRUPT_TILE)
        co_return false;
    if (m_avoidEnemiesStageController->IsEnemyAvailable())
        co_await m_avoidEnemiesStageController->RemoveAllEnemies(inToken);
    kofu().SelectedSquareId = 0;
    goOnWithoutTap();
    co_return true;
}

// ---- An enemy has reached the piece.

Task<> QuestMapKofuNew::EncountMoveEnemy(Maybe<ControllerSally::RScout> inEncounter, CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await commonMapUI->CreateRecoverWarningPopup(ResearchInjury::MemberBeforeBattle, linked.Token());
    SetScout(std::move(inEncounter));
    std::vector<Asset> assets;
    SetForwardAssetLoad(assets);
    co_await loadForMap(std::move(assets), linked.Token());
    // Set last, when the warning is done and the battle's assets are loaded. The callers then
    // return true, so the survey's showMapUI isn't run for this step.
    m_isTapWaitAvailable = TapStatus::SkipOnShowMapUI;
}

}
