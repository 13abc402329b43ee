/*
 * Adds the stages of this survey to the quest map flow of QuestMapResearchNew, often by a step of
 * its own before or after the base method. initializeController makes the helper that the current
 * stage needs, and has to run before assets are gathered and tiles are set up. The tap and the
 * request leave flags for later steps: m_isLinkForward for a move between bases,
 * m_isForwardSkipped for a turn without a move. Scenes and routes wait in KofuData and are taken
 * out when used, so that they do not run twice.
 */
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Kofu/KofuAvoidEnemiesStageController.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/KofuMapUi.h"
#include "Scripts/Events/Kofu/KofuTowerDefenseController.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

using enum ResearchCommonPopup::ContentType;

constexpr int SECOND_LAYER = 2;

}

QuestMapKofuNew::QuestMapKofuNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                 Shared<EventData> inEventData)
    : QuestMapResearchNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

QuestMapKofuNew::~QuestMapKofuNew() = default;

AbstractResearchMapUi& QuestMapKofuNew::ownPanel() const { return *m_mapUiClass; }

KofuData& QuestMapKofuNew::kofu() const { return dynamic_cast<KofuData&>(research()); }

MapHolder& QuestMapKofuNew::Holder() const { return *m_mapHolder; }

MapManager& QuestMapKofuNew::Board() const { return *m_mapHolder->MapManager; }

void QuestMapKofuNew::RaisePiece() const { m_mapHolder->HorseGO->SetAsLastSibling(); }

void QuestMapKofuNew::PlayEnemyMoveSE() const { MorvekSoundManager::PlaySe(m_enemyMoveSE); }

// ---- The start-up.

Task<> QuestMapKofuNew::InitializeSceneApi(CancellationToken inToken)
{
    co_await QuestMapResearchNew::InitializeSceneApi(inToken);
    initializeController();
}

void QuestMapKofuNew::initializeController()
{
    setFoxInfo();
    const int stage = kofu().ProgressStatus;
    GameObject& panel = *m_mapHolder->PanelGO;
    // This also runs at a change of map, and the null checks keep a controller that exists from
    // being added twice. Nothing here removes the defence controller after its stage, so a set
    // pointer alone does not prove that the defence is on.
    if (stage == KofuData::TowerDefense && !m_towerDefenseController) {
        m_towerDefenseController = &panel.AddComponent<KofuTowerDefenseController>();
        m_towerDefenseController->Initialize(&kofu(), this);
    }
    if (stage >= KofuData::Sneak && !m_avoidEnemiesStageController) {
        m_avoidEnemiesStageController = &panel.AddComponent<KofuAvoidEnemiesStageController>();
        m_avoidEnemiesStageController->Initialize(&kofu(), this);
    }
}

void QuestMapKofuNew::setFoxInfo() { SetInfoFoxList(kofu().GetFoxInfo()); }

void QuestMapKofuNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The panel exists only after this callback has run, so ownPanel, ChangeUiActive and the
    // questions can be used only once loading is done.
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/KofuMapUi"), [this](GameObject& prefab) {
        m_mapUiClass = &m_mapHolder->InstantiatePrefabToCanvas<KofuMapUi>(prefab);
    });
    ioAssetList.emplace_back(AssetPathUtil::GetSEPathName("Event/Kofu/MoveBossMove", AssetPathUtil::TypeEnum::mp3),
                             m_enemyMoveSE);
    // A controller adds its assets only if initializeController has already made it.
    if (m_towerDefenseController)
        m_towerDefenseController->SetAssetLoad(ioAssetList);
    if (m_avoidEnemiesStageController)
        m_avoidEnemiesStageController->SetAssetLoad(ioAssetList);
    QuestMapResearchNew::SetAssetLoad(ioAssetList);
}

// Enemies who move in the coming phase are missing from the reply's board: they still stand where they are seen.
void QuestMapKofuNew::InitializeSquareSprites()
{
    // The base class draws first and the marks go on top; the other way round, its drawing would
    // replace them.
    QuestMapResearchNew::InitializeSquareSprites();
    if (kofu().IsTowerDefenseArea && m_towerDefenseController)
        m_towerDefenseController->MarkEnemySquares();
}

void QuestMapKofuNew::setAfterInitializeMap(int inLayerId)
{
    QuestMapResearchNew::setAfterInitializeMap(inLayerId);
    // The calls below count on initializeController having made the controller of the current
    // stage.
    if (kofu().ProgressStatus == KofuData::TowerDefense)
        m_towerDefenseController->InitializeTiles();
    if (kofu().ProgressStatus < KofuData::Sneak)
        return;
    m_avoidEnemiesStageController->InitializeTiles();
    // During a change of map this part is put off until setAfterChangeMap; resetDataAtChangeMap
    // sets the flag for it.
    if (!m_isForwardFromStage2ToStage3)
        postInitializeToStage3and4();
}

void QuestMapKofuNew::postInitializeToStage3and4()
{
    if (!kofu().SneakApi)
        return;
    // The piece is raised after the enemies are set, so that it is the last sibling again.
    m_avoidEnemiesStageController->SetEnemy();
    RaisePiece();
    setMapTitle();
}

bool QuestMapKofuNew::checkIsReturnEncountAvailable() const
{
    // Besides the cases of the base class, the enemies' turn in the defence counts, and so does
    // every patrol status except NoEncounter.
    return QuestMapResearchNew::checkIsReturnEncountAvailable() || kofu().IsTowerDefenseEnemyTurn()
        || (kofu().SneakApi && kofu().SneakApi->battle_status != KofuData::NoEncounter);
}

// The argument is not used, because the look of the panel follows the stage alone.
void QuestMapKofuNew::ChangeUiActive(bool) { m_mapUiClass->ChangeTowerDefenseUI(); }

// ---- The tap.

Task<> QuestMapKofuNew::finishTapFlow(CancellationToken inToken)
{
    // True means that the player has changed their mind, and the tap ends here without entering
    // the base flow.
    if (!co_await isChoiceTakenBack(inToken))
        co_await QuestMapResearchNew::finishTapFlow(inToken);
}

Task<bool> QuestMapKofuNew::isChoiceTakenBack(CancellationToken inToken)
{
    // Up to the tower defence the question is about links between bases. In the sneaking stages it
    // is about waiting, and comes only when the party's own square was tapped.
    if (kofu().ProgressStatus <= KofuData::TowerDefense)
        co_return co_await tapTowerDefenseProcess(inToken);
    if (!kofu().IsSneakProgressStatus() || kofu().SelectedSquareId != CurrentSquareId)
        co_return false;
    if (!co_await m_mapUiClass->ShowSameSquareProcess(inToken))
        co_return true;
    // Storing the square tells MapSquareProcess that the party has waited: on a TILE_INTERRUPT
    // square it then shows the event icon instead of the resource effect.
    m_previousTileId = CurrentSquareId;
    co_return false;
}

// A move from base to base is one, however far it goes; the player is asked first.
Task<bool> QuestMapKofuNew::tapTowerDefenseProcess(CancellationToken inToken)
{
    const int target = kofu().SelectedSquareId;
    const int category = getCategory(target);
    const bool isLinked = category == BattleData::ReplaceCategoryId(BattleData::TILE_BATTLE_FLAG)
        || category == BattleData::ReplaceCategoryId(BattleData::TILE_ADVANCE)
        || category == BattleData::TILE_HP_RESTORATION;
    const bool isEnemy = m_towerDefenseController && m_towerDefenseController->IsMoveEnemySquare(target);
    // An enemy on the square rules the link out, and the tap goes on through the ordinary flow
    // without a question.
    m_isLinkForward = isLinked && !isEnemy && kofu().IsTowerDefenseArea;
    if (!m_isLinkForward)
        co_return false;
    // A refusal clears the flag and returns true, the choice taken back. A yes leaves the flag
    // set, and StartMovingHorse then marks the route.
    m_isLinkForward = co_await m_mapUiClass->ShowLinkPopupProcess(inToken);
    co_return !m_isLinkForward;
}

bool QuestMapKofuNew::canForceShowDicePopup() const
{
    // An enemy on the party's square or an invasion by the patrols holds the dice popup back, even
    // if the base class would allow it.
    const bool isAttacked = kofu().IsTowerDefense && m_towerDefenseController
        && m_towerDefenseController->IsMoveEnemySquare(CurrentSquareId);
    const bool isInvaded =
        kofu().IsSneakProgressStatus() && kofu().SneakApi && kofu().SneakApi->battle_status == KofuData::Invaded;
    return !isAttacked && !isInvaded && QuestMapResearchNew::canForceShowDicePopup();
}

// ---- The move.

// Without a request nothing was found, told or healed on the square where the piece has stood all along.
Task<> QuestMapKofuNew::ForwardProcess(CancellationToken inToken)
{
    // The flag outlives this call: StartMovingHorse and MapSquareProcess read it and leave early.
    m_isForwardSkipped = kofu().IsSkipTowerDefenseEnemyEncount(CurrentSquareId) || kofu().IsSkipSneakEnemyEncount();
    if (!m_isForwardSkipped)
        return QuestMapResearchNew::ForwardProcess(inToken);
    // A fresh reply with only the square filled in replaces that of the last move, whose results
    // would otherwise still be there.
    m_forwardApi = AbstractSallyForwardApi {.square_id = CurrentSquareId};
    kofu().RecoverPartyDataApi.reset();
    return {};
}

void QuestMapKofuNew::setForwardApiData(const AbstractSallyForwardApi& inReply)
{
    QuestMapResearchNew::setForwardApiData(inReply);
    setFoxInfo();
    updateActionPointAmount();
}

void QuestMapKofuNew::SetForwardAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapResearchNew::SetForwardAssetLoad(ioAssetList);
    addRouteMarkLoad(ioAssetList);
}

Task<> QuestMapKofuNew::StartMovingHorse(int inNextSquareId, CancellationToken inToken)
{
    if (m_isForwardSkipped)
        return {};
    // The route is marked before the base class starts the piece, because
    // getHorseSeveralSquareMovement empties the list when it reads it.
    if (m_isLinkForward)
        markRoute(kofu().PieceMoveRouteList);
    if (kofu().IsTowerDefense)
        m_mapUiClass->UpdateTowerDefenseUIText();
    return QuestMapResearchNew::StartMovingHorse(inNextSquareId, inToken);
}

std::vector<int> QuestMapKofuNew::getHorseSeveralSquareMovement() const
{
    return kofu().PieceMoveRouteList.empty() ? QuestMapResearchNew::getHorseSeveralSquareMovement()
                                             : std::exchange(kofu().PieceMoveRouteList, {});
}

// ---- The square that was reached.

Task<> QuestMapKofuNew::MapSquareProcess(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const CancellationToken token = linked.Token();
    setMapTitle();
    // The route is cleared ahead of the early returns, so a skipped move leaves none behind for
    // the next one.
    kofu().PieceMoveRouteList.clear();
    clearRoute();
    if (m_isForwardSkipped)
        co_return;
    // This square is handled ahead of the switch, so its category plays no part.
    if (CurrentSquareId == LAST_INTERRUPT_TILE)
        co_return co_await showSquareEventIconAfter(token);

    const int patrols = kofu().SneakApi ? kofu().SneakApi->battle_status : int(KofuData::NoEncounter);
    PieceIconContentScript& piece = *m_mapHolder->PieceIcon;
    piece.SetShortcutEnemyIconEffect(false); // a boss appears also after enemies that were seen before
    switch (originCategoryId(CurrentSquareId)) {
    case BattleData::TILE_ENEMY: {
        const bool isSeen = kofu().IsTowerDefense && m_towerDefenseController
            && m_towerDefenseController->IsMoveEnemySquare(CurrentSquareId);
        // The effect is on for an enemy that already stood on the defence board and for any patrol
        // encounter, and otherwise stays off.
        piece.SetShortcutEnemyIconEffect(isSeen || patrols != KofuData::NoEncounter);
        co_await QuestMapResearchNew::MapSquareProcess(token);
        break;
    }
    case BattleData::TILE_NOTHING:
        if (patrols == KofuData::Advance)
            piece.PlayEnemyIconSE();
        co_await showSquareEventIconAfter(token);
        break;
    case BattleData::TILE_CHANGE_MAP: {
        // The copy keeps its values even if WarpApi changes while the animation is awaited.
        // WarpApi must be set on such a square, since it is read without a check.
        const ControllerResearch::RWarp warp = *kofu().WarpApi;
        co_await changeMapAnimation(kofu().SelectedSquareCategoryId, warp.square_id, warp.layer_id,
                                    warp.progress_status, token);
        break;
    }
    case BattleData::TILE_SHORTCUT:
    case BattleData::TILE_BATTLE_FLAG:
    case BattleData::TILE_ADVANCE:
    case BattleData::TILE_NEXT_STAGE:
        co_await showSquareEventIconAfter(token);
        break;
    case BattleData::TILE_INTERRUPT:
        setItemObtained();
        co_await (CurrentSquareId != m_previousTileId ? playIconResourceEffect(false, true, token)
                                                      : showSquareEventIconAfter(token));
        break;
    case BattleData::TILE_CANNON:
        // On the earlier map a cannon goes through the base class with the shortcut effect on;
        // elsewhere only the scenes before the battle play here.
        if (isOnEarlierMap()) {
            piece.SetShortcutEnemyIconEffect(true);
            co_await QuestMapResearchNew::MapSquareProcess(token);
        } else {
            co_await executeBeforeBattleRecollection(token);
        }
        break;
    default:
        co_await QuestMapResearchNew::MapSquareProcess(token);
    }
}

Task<> QuestMapKofuNew::showSquareEventIconAfter(CancellationToken inToken)
{
    // Where an enemy or a cannon stands, the scenes before the battle come ahead of the event
    // icon.
    if (kofu().ProgressStatus == KofuData::TowerDefense && m_towerDefenseController
        && m_towerDefenseController->IsTowerDefenseEnemySquare(CurrentSquareId))
        co_await executeBeforeBattleRecollection(inToken);
    co_await QuestMapResearchNew::showSquareEventIconAfter(inToken);
}

Task<> QuestMapKofuNew::executeBeforeBattleRecollection(CancellationToken inToken)
{
    // The list is emptied as it is handed over. The cannon, the event icon and the change of map
    // all come through here, and whichever is first plays the scenes.
    return PlaySuccessiveRecollection(std::exchange(kofu().BeforeBattleSceneList, {}), true, inToken);
}

// ---- Battles.

void QuestMapKofuNew::SetBattleData(const BattleBattleApi& inReply)
{
    QuestMapResearchNew::SetBattleData(inReply);
    setFoxInfo();
}

void QuestMapKofuNew::ResetBackGroundMap()
{
    QuestMapResearchNew::ResetBackGroundMap();
    ChangeUiActive(true);
    // The beaten enemy has to go before the redraw: InitializeSquareSprites marks the square of
    // each enemy still listed and would mark that one too.
    if (kofu().IsTowerDefenseArea && m_towerDefenseController)
        m_towerDefenseController->BattleResult();
    else if (!kofu().IsTowerDefenseArea && kofu().IsSneakProgressStatus())
        m_avoidEnemiesStageController->BattleResult();
    InitializeSquareSprites();
}

int QuestMapKofuNew::getBgmId() const
{
    const bool isSecondLayer = PlayerData::Current().event_layer_num == SECOND_LAYER;
    // LastBgmId is used only when both hold, the second layer and a last boss still ahead;
    // otherwise the base class chooses.
    return isSecondLayer && isBeforeLastBoss(LAST_BOSS_WEEK_1, LAST_BOSS_WEEK_2_OR_MORE)
        ? kofu().LastBgmId
        : QuestMapResearchNew::getBgmId();
}

// ---- From stage to stage.

void QuestMapKofuNew::addChangeMapAsset(std::vector<Asset>& ioAssetList)
{
    // The new stage may need a controller that the start-up did not make, and it must exist before
    // its assets can join this list.
    initializeController();
    if (m_avoidEnemiesStageController)
        m_avoidEnemiesStageController->SetAssetLoad(ioAssetList);
}

void QuestMapKofuNew::resetDataAtChangeMap()
{
    m_isForwardFromStage2ToStage3 = true;
    m_mapUiClass->ChangeTowerDefenseUI();
    placePiece(CurrentSquareId);
    InitializeSquareSprites();
}

Task<> QuestMapKofuNew::setAfterChangeMap(CancellationToken)
{
    // Makes up for what setAfterInitializeMap left out while the flag was set: the enemies, the
    // raised piece and the title.
    postInitializeToStage3and4();
    return {};
}

Task<> QuestMapKofuNew::changeMapAnimation(int inCategory, int inSquareId, int inLayerId, int inStage,
                                           CancellationToken inToken)
{
    co_await QuestMapResearchNew::changeMapAnimation(inCategory, inSquareId, inLayerId, inStage, inToken);
    // The scenes and the explanation follow the base animation, so they play when the change of
    // map is done.
    co_await executeBeforeBattleRecollection(inToken);
    co_await PlayFrontFadeFox(FoxSituation::KofuStageExplanation, inToken);
}

// ---- At a checkpoint. Those of the patrols offer the way home once.

bool QuestMapKofuNew::getInterruptData()
{
    if (!kofu().IsInterrupt)
        return false;
    // On the starting map the offer depends only on whether this is a restart.
    if (kofu().ProgressStatus == KofuData::StartMap)
        return !kofu().IsRestart;
    if (!kofu().IsSneakProgressStatus() || CurrentSquareId == LAST_INTERRUPT_TILE)
        return true;
    // A checkpoint that is already in the list, or a restart, brings no new offer.
    // LAST_INTERRUPT_TILE has returned above, so it is never stored and offers each time.
    if (kofu().IsRestart || Contains(m_storeSneakIsInterruptList, CurrentSquareId))
        return false;
    m_storeSneakIsInterruptList.push_back(CurrentSquareId);
    return true;
}

Shared<ResearchCommonPopup::Arguments> QuestMapKofuNew::getReturnToHomeData()
{
    namespace Terms = LocalizationKeys::EVENT::KOFU;
    namespace Common = LocalizationKeys::RESEARCH::COMMON;
    const bool isLastOfStage = (kofu().IsSneakProgressStatus() && CurrentSquareId == LAST_INTERRUPT_TILE)
        || kofu().IsTowerDefenseGoalSquare(CurrentSquareId);
    // The text about the next stage is for the last square of a stage, and not on the earlier map;
    // every other checkpoint uses the text of the base class.
    if (!isLastOfStage || isOnEarlierMap())
        return QuestMapResearchNew::getReturnToHomeData();
    const TermKey& goHome = LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT;
    return ResearchCommonPopup::MakeQuestion(
        goHome,
        Format(Terms::RETURN_POPUP_SUB_TEXT_STAGE, kofu().GetProgressStatusName(kofu().ProgressStatus + 1),
               Terms::RETURN_POPUP_SUB_TEXT.Text()),
        goHome,
        {{Terms::IF_NOT_RETURN, RedWarning},
         {Format(Common::RESTART_STAGE, LocalizationKeys::EVENT::COMMON::RESEARCH_INTERRUPT_TILE_PROGRESS_NAME.Text()),
          BlueWarning},
         {Common::SAVE_MOVEMENT_COST, BlueWarning}});
}

// The earlier map asks at the fort's way out whether to go on.
Task<bool> QuestMapKofuNew::askToLeave(CancellationToken inToken)
{
    if (!isOnEarlierMap() || !kofu().IsTowerDefenseGoalSquare(CurrentSquareId))
        co_return co_await QuestMapResearchNew::askToLeave(inToken);
    // The popup returns true for going on, while this method returns true for leaving, hence the
    // negation.
    co_return !co_await m_mapUiClass->ShowForwardPopupProcess(inToken);
}

}
