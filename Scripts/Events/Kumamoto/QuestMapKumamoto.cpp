/*
 * Runs the map of this survey by overriding steps of QuestMapResearchNew, with stages, keys,
 * lanterns and transfers added. It reads its state from KumamotoData, draws through KumamotoBoard
 * and counts through KumamotoMapUi. A step passes through canGoTo, setForwardApiData and
 * StartMovingHorse; showMapUI then tells what has changed. The board and the panel come into being
 * during the start-up, and the later steps use them without a test. Wherever the board changes,
 * Load has to finish before Draw.
 */
#include "Scripts/Events/Kumamoto/QuestMapKumamoto.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Kumamoto/KumamotoBoard.h"
#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Events/Kumamoto/KumamotoMapUi.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr int GUIDE_BASE_ID = 89; // who calls from inside the castle

bool isAt(int inFieldId, int inLayerId)
{
    const PlayerData& player = PlayerData::Current();
    return player.SelectEventFieldId == inFieldId && player.event_layer_num == inLayerId;
}

}

QuestMapKumamoto::QuestMapKumamoto(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                   Shared<EventData> inEventData)
    : QuestMapResearchNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

QuestMapKumamoto::~QuestMapKumamoto() = default;

AbstractResearchMapUi& QuestMapKumamoto::ownPanel() const { return *m_mapUiClass; }

// A cast to a reference throws if the event data belongs to another survey.
KumamotoData& QuestMapKumamoto::kumamoto() const { return dynamic_cast<KumamotoData&>(research()); }

// ---- The start-up.

void QuestMapKumamoto::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapResearchNew::SetAssetLoad(ioAssetList);
    // The panel exists only once this callback has run with the loaded prefab. The callback holds
    // this, so the map has to outlive the loading.
    ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/KumamotoMapUi"), [this](GameObject& prefab) {
        m_mapUiClass = &m_mapHolder->InstantiatePrefabToCanvas<KumamotoMapUi>(prefab);
    });
}

Task<> QuestMapKumamoto::InitializeQuestMap(CancellationToken inToken)
{
    // Made and loaded ahead of the base's start-up, because InitializeSquareSprites and
    // ResetBackGroundMap use m_board without testing it.
    m_board = Make<KumamotoBoard>(*m_mapHolder, kumamoto());
    co_await m_board->Load(inToken);
    co_await QuestMapResearchNew::InitializeQuestMap(inToken);
}

// Whoever guards a key looks like any other enemy.
int QuestMapKumamoto::getCategory(int inSquareId) const
{
    const bool isKey = originCategoryId(inSquareId) == BattleData::TILE_YAGURA_BOSS;
    return isKey ? int(BattleData::TILE_ENEMY) : QuestMapResearchNew::getCategory(inSquareId);
}

void QuestMapKumamoto::InitializeSquareSprites()
{
    MapManager& board = *m_mapHolder->MapManager;
    const OrderedMap<int, int>& ofNewBoard = kumamoto().MapChangeSquareDic;
    // MapChangeSquareDic holds squares only after a warp onto the dark road; every other board
    // gets its sprites from the base.
    if (!isChangeMap || ofNewBoard.IsEmpty()) {
        QuestMapResearchNew::InitializeSquareSprites();
    } else {
        for (const auto& [squareId, category] : ofNewBoard)
            board.UpdateTileSprite(squareId, category);
    }
    // Comes after both branches, so that it replaces whatever sprite they gave to the key squares.
    for (const int squareId : kumamoto().GetKeySquareId())
        board.UpdateTileSprite(squareId, BattleData::TILE_ENEMY);
    // During a change of map the drawing is left to setAfterChangeMap, which loads the new board
    // first. IsDrawn keeps a repeated call from drawing the same board twice.
    if (!isChangeMap && !m_board->IsDrawn()) // at the start-up the squares stand from now on
        m_board->Draw();
}

void QuestMapKumamoto::ResetBackGroundMap()
{
    QuestMapResearchNew::ResetBackGroundMap();
    m_board->UpdateMarks();
}

// ---- The map shows again, after a step or a battle.

Task<> QuestMapKumamoto::showMapUI(CancellationToken inToken)
{
    co_await AdvQuestMapRightInOutStart(kumamoto().RestartVoice, inToken);
    if (hasOpenedStage()) {
        co_await showChangedBoard(inToken);
        co_await PlayFrontFadeFox(FoxSituation::AfterForward, inToken);
    }
    // The boss appears once the fourth key is held. Asking the board whether it has him already
    // saves a second fade, for instance when the reload above has brought him.
    if (kumamoto().IsShowKeyCollectBoss() && !m_board->HasBoss())
        co_await showChangedBoard(inToken);
    // Blinking ends before the scenes if the light is no longer about to shrink, but begins only
    // after them if it is.
    if (!kumamoto().IsSoonLanternStatusDown)
        m_board->SetBlinking(false);
    co_await playWhatHappened(inToken);
    // Both voices are dropped once they have had their turn; otherwise they would come again the
    // next time the map shows.
    kumamoto().ResetIdlePlayAfter();
    if (kumamoto().IsSoonLanternStatusDown)
        m_board->SetBlinking(true);
    // The counters and the light change last, after the scenes have told what happened.
    m_mapUiClass->UpdateCounters();
    co_await m_board->ChangeLight(inToken);
    co_await QuestMapResearchNew::showMapUI(inToken);
}

bool QuestMapKumamoto::hasOpenedStage() const
{
    const KumamotoData& castle = kumamoto();
    // The party must stand on the gate, and the last reply must have changed the stage. After a
    // restart nothing is shown as newly opened.
    return castle.GetCurrentCategoryId(CurrentSquareId) == BattleData::TILE_DARK_GATE
        && castle.IsActiveSquareStatusUpdate && castle.HasActiveSquareStatus() && !castle.MapSquarePathList.empty()
        && !castle.IsRestart;
}

Task<> QuestMapKumamoto::showChangedBoard(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // The board is exchanged behind the loading fade, so that nobody sees it half built.
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
    co_await m_board->Load(inToken);
    m_board->Draw();
    co_await scenes->Fade(SceneFadeType::In, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
}

Task<> QuestMapKumamoto::playWhatHappened(CancellationToken inToken)
{
    // Asked once, so that both tests below agree even though scenes play in between. If a battle
    // is due, the talk that follows a battle is left out, but the recollection and the cut-in
    // voice still get their turn.
    const bool isBattleDue = checkIsReturnEncountAvailable();
    if (!isBattleDue) {
        for (const FoxSituation situation : {FoxSituation::BattleEndedReturnMap, FoxSituation::KumamotoYaguraEnemy1,
                                             FoxSituation::KumamotoYaguraEnemy2})
            co_await PlayFrontFadeFox(situation, inToken);
    }
    co_await executeAfterBattleRecollection(inToken);
    if (!isBattleDue)
        co_await PlayFrontFadeFox(FoxSituation::BattleEndedReturnMapAdvAfter, inToken);
    co_await AdvQuestMapRightInOutStart(kumamoto().BattleEndCutinVoice, inToken);
}

Task<> QuestMapKumamoto::PlayRecollection(int inSceneId, CancellationToken inToken)
{
    co_await QuestMapResearchNew::PlayRecollection(inSceneId, inToken);
    if (kumamoto().CheckIsInterruptTile())
        co_await PlayFrontFadeFox(FoxSituation::ReturnPoint, inToken);
}

// In the first field nobody knows who calls from the castle, unless he is in the party himself.
std::string QuestMapKumamoto::speakerName(const BaseVoiceData& inVoice) const
{
    // In the third layer the name stays hidden only until the middle boss has fallen.
    const bool isHidden = isAt(1, 1) || isAt(1, 2) || (isAt(1, 3) && !kumamoto().IsDarkRoadMiddleBossDefeat);
    // The name is given away by any party member who shares the guide's BaseId, or by the very
    // sword that is speaking.
    const auto isKnown = [&inVoice](const auto& entry) {
        return entry.second->BaseId == GUIDE_BASE_ID || entry.second->SwordId == inVoice.SwordId;
    };
    return isHidden && std::ranges::none_of(m_sallyData->SallyParty->PartySwordDic(), isKnown)
        ? LocalizationKeys::EVENT::KUMAMOTO::ADV_OVERRIDE_NAME.Text()
        : "";
}

// ---- A step.

Task<bool> QuestMapKumamoto::canGoTo(int inSquareId, CancellationToken inToken)
{
    // With 3 of 4 keys the boss's square opens the popup and refuses the step. With 4, or while
    // keys aren't counted, it can be entered like the others.
    const bool isLocked = kumamoto().IsActiveKeyPossessionNumUI() && !kumamoto().IsKeyPossessionMax()
        && getSquareCategory(inSquareId) == BattleData::TILE_ENEMY_TRIGGER_BOSS;
    if (isLocked)
        co_await m_mapUiClass->OpenKeyDeficiencyPopup(inToken);
    co_return !isLocked;
}

void QuestMapKumamoto::setForwardApiData(const AbstractSallyForwardApi& inReply)
{
    // Noted before the base takes the reply, because LightRoad and a later transfer need the
    // square that is being left. If CurrentSquareId is still 0, square 1 is taken.
    m_beforeSquareId = std::max(CurrentSquareId, 1);
    if (kumamoto().IsPlayingDarkRoad())
        m_board->LightRoad(m_beforeSquareId, inReply.square_id);
    QuestMapResearchNew::setForwardApiData(inReply);
}

void QuestMapKumamoto::SetForwardAssetLoad(std::vector<Asset>& ioAssetList)
{
    // playTransfer needs these assets, so they are loaded with the step that ends in a transfer.
    if (kumamoto().IsTransferEffect())
        addTransferLoad(ioAssetList);
    QuestMapResearchNew::SetForwardAssetLoad(ioAssetList);
}

// The marks of lanterns and of the gatekeeper already show who is there.
void QuestMapKumamoto::setEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory)
{
    PieceIconContentScript& piece = *m_mapHolder->PieceIcon;
    // Both icons are set anew at each call, on or off, so that the choice of an earlier square
    // doesn't linger.
    piece.ChangeEnemyIconActive(originCategoryId(CurrentSquareId) != BattleData::TILE_LANTERN);
    m_board->HasBoss() ? piece.HideBossIcon() : piece.ShowBossIcon();
    QuestMapResearchNew::setEnemyIconAssetLoad(ioAssetList, inCategory);
}

Task<> QuestMapKumamoto::StartMovingHorse(int inNextSquareId, CancellationToken inToken)
{
    // A transfer ignores inNextSquareId: it leads from the square noted in setForwardApiData to
    // TransferSquareId.
    return kumamoto().IsTransferEffect() ? playTransfer(m_beforeSquareId, kumamoto().TransferSquareId, inToken)
                                         : QuestMapResearchNew::StartMovingHorse(inNextSquareId, inToken);
}

Task<> QuestMapKumamoto::MapSquareProcess(CancellationToken inToken)
{
    // An enemy square without an enemy gets an empty task, and an interrupt square never reaches
    // the base. A change of map only sets its talk here and then goes on to the base, so WarpApi
    // must be there by then.
    switch (kumamoto().SelectedSquareCategoryId) {
    case BattleData::TILE_ENEMY:
        return IsAnyEnemyTile() ? QuestMapResearchNew::MapSquareProcess(inToken) : Task<>();
    case BattleData::TILE_INTERRUPT:
        setItemObtained();
        return playIconResourceEffect(false, true, inToken);
    case BattleData::TILE_CHANGE_MAP:
        SetInfoFoxList(kumamoto().WarpApi->info);
        break;
    }
    return QuestMapResearchNew::MapSquareProcess(inToken);
}

// ---- From board to board.

void QuestMapKumamoto::resetDataAtChangeMap()
{
    // The old board is given up here; setAfterChangeMap loads and draws the next one.
    m_board->Forget();
    m_mapUiClass->UpdateCounters();
    QuestMapResearchNew::resetDataAtChangeMap();
}

Task<> QuestMapKumamoto::setAfterChangeMap(CancellationToken inToken)
{
    co_await m_board->Load(inToken);
    m_board->Draw();
}

// Once the boss of the keys has fallen, the party may go home before it goes on.

bool QuestMapKumamoto::isWarpBossBeaten() const
{
    // The category has to come from the board, since the survey's data already shows the change of
    // map.
    return kumamoto().IsJustFinishedWarpBoss(CurrentSquareId, getSquareCategory(CurrentSquareId));
}

// The base stands first in the condition, so it runs even when the boss has been beaten.
bool QuestMapKumamoto::getInterruptData() { return QuestMapResearchNew::getInterruptData() || isWarpBossBeaten(); }

Shared<ResearchCommonPopup::Arguments> QuestMapKumamoto::getReturnToHomeData()
{
    namespace Terms = LocalizationKeys::EVENT::COMMON;
    if (!isWarpBossBeaten())
        return QuestMapResearchNew::getReturnToHomeData();
    const std::string& goHome = LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT;
    return ResearchCommonPopup::MakeQuestion(
        goHome, Format(Terms::RESEARCH_FORWARD_CONFIRM_TEXT, kumamoto().GetNextProgressStatusName()), goHome,
        {{Terms::RESEARCH_FORWARD_CONFIRM_SUB_TEXT.Text(), ResearchCommonPopup::ContentType::BlueWarning}});
}

// The first boards begin with music of their own, and the last one ends with it.
int QuestMapKumamoto::getBgmId() const
{
    // The order decides where cases overlap: on the first tile of field 1, layer 4, the music for
    // the change of map wins over that of the last area. A restart on the very first tile doesn't
    // get FirstBgmId.
    const KumamotoData& castle = kumamoto();
    if (checkIsFirstTile() && isAt(1, 1) && !castle.IsRestart)
        return castle.FirstBgmId;
    if (checkIsFirstTile() && isChangeMap && (isAt(1, 2) || isAt(1, 4)))
        return castle.MapChangeBgmId;
    const bool isLastArea = isAt(1, 4) || isAt(3, 3);
    return isLastArea && isBeforeLastBoss(castle.BEFORE_LAST_BOSS, castle.LAST_BOSS) ? castle.LastBgmId
                                                                                     : QuestMapResearchNew::getBgmId();
}

}
