/*
 * Plays the boss's walk on the survey map between the player's taps. TosaData holds what the
 * latest replies said, and showMapUI turns it into a fixed sequence: cut-in, scenes after a
 * battle, trap, the boss's first appearance, his moves, and then the tap or a warp. His piece is
 * made from a loaded prefab once there is information about him, while his square is looked up in
 * SquareDic each time. A battle on his square is noted in SetBattleData, and ResetBackGroundMap
 * later takes the piece away by that note.
 */
#include "Scripts/Events/Tosa/QuestMapTosaNew.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Tosa/TosaData.h"
#include "Scripts/Events/Tosa/TosaMapUi.h"
#include "Scripts/Events/Tosa/TosaMoveBossIcon.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

using Paths = AssetData::Event::Major::Research::Tosa;

}

QuestMapTosaNew::QuestMapTosaNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                 Shared<EventData> inEventData)
    : QuestMapResearchNew(inMapHolder, std::move(inSallyData), std::move(inEventData))
{
}

// Defaulted here, where TosaMapUi and TosaMoveBossIcon are complete types; the header only
// declares them.
QuestMapTosaNew::~QuestMapTosaNew() = default;

// Must not be called before the panel's prefab has loaded, since the callback in SetAssetLoad is
// what sets m_mapUiClass.
AbstractResearchMapUi& QuestMapTosaNew::ownPanel() const { return *m_mapUiClass; }

// The cast is to a reference, so data of another type throws std::bad_cast instead of giving null.
TosaData& QuestMapTosaNew::tosa() const { return dynamic_cast<TosaData&>(research()); }

// ---- The start-up.

void QuestMapTosaNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const auto sound = [](std::string_view path) {
        return AssetPathUtil::GetSEPathName(path, AssetPathUtil::TypeEnum::mp3);
    };
    ioAssetList.emplace_back(AssetPathUtil::EventView(Paths::UI_PREFAB_PATH), [this](GameObject& prefab) {
        m_mapUiClass = &m_mapHolder->InstantiatePrefabToCanvas<TosaMapUi>(prefab);
    });
    ioAssetList.emplace_back(sound(Paths::TRAP_SET_SE_PATH), m_trapSetSE);
    ioAssetList.emplace_back(sound(Paths::TRAP_CATCH_SE_PATH), m_trapCatchSE);
    const std::string trapIcon = PieceIconContentScript::GetIconBackgroundSpritePath(BattleData::TILE_TRAP);
    // The piece and the path are captured by value, because the callback is stored in the list and
    // can run after these locals are gone.
    ioAssetList.emplace_back(trapIcon, [piece = m_mapHolder->PieceIcon, trapIcon](Object* sprite) {
        piece->AddLoadedIconSprites(trapIcon, sprite);
    });
    QuestMapResearchNew::SetAssetLoad(ioAssetList);
    // This prefab is only kept; setMoveBossIcon makes the piece from it when it is needed.
    ioAssetList.emplace_back(AssetPathUtil::EventView(Paths::MOVE_BOSS_ICON_PREFAB_PATH), m_bossIconPrefabGO);
}

// The reply tells where he has gone. Until he is seen to go there, his way shows what it was.
void QuestMapTosaNew::InitializeSquareSprites()
{
    QuestMapResearchNew::InitializeSquareSprites();
    // With no piece there is no walk still to be shown, and after a change of map the old way
    // doesn't matter, so the squares stay as the base has set them.
    if (!m_moveBossIcon || isChangeMap)
        return;
    const auto& moves = tosa().NewTagEnemyMoveList;
    // Going backwards lets the earliest entry win when he crosses a square twice. For the way 5,
    // 6, 5 the last entry writes square 5 first, and the first entry then overwrites it with what
    // was there before he set out.
    for (auto move = moves.rbegin(); move != moves.rend(); ++move)
        SetSquareCategorySprite(move->square_id, move->before_square_category);
    // The list begins with the square he leaves, so he is put back there until
    // setMoveBossMoveEffect plays the walk.
    if (!moves.empty())
        SetSquareCategorySprite(moves.front().square_id, BattleData::TILE_CATEGORY_TAG_ENEMY);
}

void QuestMapTosaNew::setAfterInitializeMap(int inLayerId)
{
    QuestMapResearchNew::setAfterInitializeMap(inLayerId);
    m_mapHolder->PieceIcon->ShowBossIcon();
}

// On the earlier map nobody sees a trap before it is laid.
void QuestMapTosaNew::addProcessInInitializeForReturnIdle()
{
    if (!isOnEarlierMap() || !tosa().IsTrapEnable)
        QuestMapResearchNew::addProcessInInitializeForReturnIdle();
}

Task<> QuestMapTosaNew::setAfterChangeMap(CancellationToken)
{
    m_mapUiClass->UpdateBossStatusActive();
    return {};
}

// ---- The panels.

Task<> QuestMapTosaNew::showReturnEncountUI(CancellationToken inToken)
{
    // showMapUI skips all the boss's steps on a return to an encounter, so the piece is made here;
    // setMoveBossIcon then shows it without the appearance effect.
    if (tosa().CheckHasTagEnemyInfo() && !m_isLoadBossIcon)
        setMoveBossIcon();
    return QuestMapResearchNew::showReturnEncountUI(inToken);
}

void QuestMapTosaNew::ChangeUiActive(bool inIsActive)
{
    m_mapUiClass->ChangeHeadContentGo(inIsActive);
    // While the board has a square of his, the title is left as it is.
    if (!tosa().HasTagEnemy)
        ChangeTitleGoActive(inIsActive);
}

// ---- Before the tap.

Task<> QuestMapTosaNew::showMapUI(CancellationToken inToken)
{
    // Read once before any effect runs, so that both tests below go by the same answer.
    const bool isFirst = checkFirstFoxSally();
    co_await executeFogEffect(inToken);
    if (!isFirst && tosa().SelectedSquareCategoryId == BattleData::TILE_HP_RESTORATION)
        co_await PlayFrontFadeFox(FoxSituation::SquareEventNonBattle, inToken);
    co_await executeRestartCutin(inToken);
    if (isOnEarlierMap() && !tosa().AfterBattleSceneList.empty())
        tosa().TrapVoice.reset(); // there the story has said enough
    co_await executeAfterBattleRecollection(inToken);
    // The order matters: the appearance and move effects do nothing without a piece, so it is made
    // first, and he must have appeared before he is seen to walk.
    if (!isFirst && !checkIsReturnEncountAvailable()) {
        if (tosa().CheckHasTagEnemyInfo() && !m_isLoadBossIcon)
            setMoveBossIcon();
        co_await executeTrapEffect(inToken);
        co_await executeMoveBossInitAppearanceEffect(inToken);
        co_await executeMoveBossMoveEffect(inToken);
        co_await PlayFrontFadeFox(FoxSituation::TagEnemyAppear, inToken);
        co_await PlayFrontFadeFox(FoxSituation::TagEnemyBattleWin, inToken);
    }
    // A warp replaces the wait for a tap, so the base's showMapUI is not run then.
    if (isWarpDue())
        goOnWithoutTap();
    else
        co_await QuestMapResearchNew::showMapUI(inToken);
}

// The title is back with the panel.
Task<> QuestMapTosaNew::executeRestartCutin(CancellationToken inToken)
{
    if (!tosa().RestartVoice)
        co_return;
    // ChangeUiActive may switch the title as well, so the title is set after it both times; the
    // other way round, the title would be hidden during the cut-in when he isn't on the board.
    ChangeUiActive(false);
    ChangeTitleGoActive(true);
    co_await AdvQuestMapRightInOutStart(tosa().RestartVoice, inToken);
    ChangeUiActive(true);
    ChangeTitleGoActive(false);
}

Task<> QuestMapTosaNew::executeTrapEffect(CancellationToken inToken)
{
    if (!tosa().IsTrapEnable)
        co_return;
    // The voice is optional, but the trap is shown either way. The head content is hidden only
    // while the voice plays.
    if (tosa().TrapVoice) {
        m_mapUiClass->ChangeHeadContentGo(false);
        co_await AdvQuestMapRightInOutStart(tosa().TrapVoice, inToken);
        m_mapUiClass->ChangeHeadContentGo(true);
    }
    MorvekSoundManager::PlaySe(m_trapSetSE);
    SetSquareCategorySprite(CurrentSquareId, GetApiCurrentSquareCategory());
    PieceIconContentScript& piece = *m_mapHolder->PieceIcon;
    piece.SettingIconText(BattleData::TILE_TRAP, {});
    piece.SetIconSprite(PieceIconContentScript::GetIconBackgroundSpritePath(BattleData::TILE_TRAP));
    co_await piece.StartIconEffect(true, false, inToken);
    co_await PlayFrontFadeFox(FoxSituation::FirstSetTrap, inToken);
}

Task<> QuestMapTosaNew::executeMoveBossInitAppearanceEffect(CancellationToken inToken)
{
    // Runs once for this map object: setAfterBossIconAppearance raises the flag, which
    // showIconByInitialize also does on a return to an encounter. Square 0 means that he has no
    // square to appear on.
    const int squareId = getStartSquareId();
    if (!tosa().CheckHasTagEnemyInfo() || m_isMoveBossAppearance || !m_moveBossIcon || squareId == 0)
        co_return;
    m_moveBossIcon->SetStartPosition(squareId);
    MoveScrollPosByMoveObj(m_moveBossIcon->GetGameObject());
    co_await m_moveBossIcon->ExecuteAppearanceEffect(inToken);
    ResetMoveScrollPosByMoveObj();
    setAfterBossIconAppearance();
}

Task<> QuestMapTosaNew::executeMoveBossMoveEffect(CancellationToken inToken)
{
    if (!tosa().CheckIsMoveBoss() || !m_moveBossIcon)
        co_return;
    MoveScrollPosByMoveObj(m_moveBossIcon->GetGameObject());
    // The starting square is in the list too, so a walk from 4 to 5 has two entries. A single
    // entry means that he has stayed where he was, and he only shakes.
    co_await (tosa().NewTagEnemyMoveList.size() > 1 ? setMoveBossMoveEffect(inToken) : setMoveBossStuckEffect(inToken));
    ResetMoveScrollPosByMoveObj();
}

Task<> QuestMapTosaNew::setMoveBossMoveEffect(CancellationToken inToken)
{
    // A copy, so the walk keeps to the list it began with even if the data gets a new one during
    // an await.
    const auto moves = tosa().NewTagEnemyMoveList;
    const Ref<TosaMoveBossIcon> boss = m_moveBossIcon;
    boss->ChangeActionPointActive(true);
    // Each entry is played on the square where he then stands. For 4, 5, 6 he turns from 4 to 5
    // and moves, turns from 5 to 6 and moves, and waits at 6. If 5 held a trap, it catches him in
    // the second round, before he goes on.
    for (size_t i = 0; i < moves.size(); ++i) {
        const ControllerResearchTosa::RTagEnemyMove& move = moves[i];
        const bool isLast = i + 1 == moves.size();
        boss->SetActionPoint(move.rest_movement);
        m_mapUiClass->UpdateMoveBossStatus(move.enemy_info);
        SetSquareCategorySprite(move.square_id, move.after_square_category);
        if (!isLast)
            boss->SetIconAngleAndSquareId(move.square_id, moves[i + 1].square_id);
        if (move.before_square_category == BattleData::TILE_TRAP)
            co_await boss->ExecuteTrapEffect(inToken);
        co_await (isLast ? boss->ExecuteWaitingEffect(inToken) : boss->ExecuteMoveEffect(inToken));
    }
    boss->ChangeActionPointActive(false);
}

// Needs at least one entry for front(); executeMoveBossMoveEffect has checked that.
Task<> QuestMapTosaNew::setMoveBossStuckEffect(CancellationToken inToken)
{
    co_await m_moveBossIcon->ExecuteIconShakeEffect(inToken);
    m_mapUiClass->UpdateMoveBossStatus(tosa().NewTagEnemyMoveList.front().enemy_info);
}

// ---- The boss's own piece.

void QuestMapTosaNew::setMoveBossIcon()
{
    GameObject& places = m_mapHolder->MapManager->PathContent();
    const int count = int(places.Children().size());
    GameObject& icon = ObjectUtil::InstantiatePrefabToObject(*m_bossIconPrefabGO, places);
    // The count was taken before the new child came. With 10 children the last has index 9; the
    // icon takes 9 and pushes that child to 10.
    icon.SetSiblingIndex(count - 1); // the party's piece stays above
    m_moveBossIcon = icon.GetComponent<TosaMoveBossIcon>();
    m_moveBossIcon->Initialize(this, *m_mapHolder->MapManager, m_trapCatchSE);
    // Never lowered again here, so after ResetBackGroundMap has destroyed the piece, this map
    // object doesn't make another.
    m_isLoadBossIcon = true;
    if (checkIsReturnEncountAvailable())
        showIconByInitialize();
}

void QuestMapTosaNew::showIconByInitialize()
{
    const int squareId = getStartSquareId();
    if (squareId == 0)
        return;
    m_moveBossIcon->SetStartPosition(squareId);
    m_moveBossIcon->ShowIconByInitialize();
    setAfterBossIconAppearance();
    m_mapUiClass->UpdateBossStatusActive();
}

void QuestMapTosaNew::setAfterBossIconAppearance()
{
    m_mapUiClass->UpdateMoveBossStatus(tosa().NewTagEnemyInfoClass);
    m_isMoveBossAppearance = true;
}

// Gives the first square in SquareDic with his category: if only square 7 has it, the answer is 7.
// Callers must handle 0.
int QuestMapTosaNew::getStartSquareId() const
{
    for (const auto& [squareId, category] : tosa().SquareDic) {
        if (category == BattleData::TILE_CATEGORY_TAG_ENEMY)
            return squareId;
    }
    return 0;
}

// He is taller than his square, and is tapped where one sees him.
void QuestMapTosaNew::SetupTilesToTap()
{
    QuestMapResearchNew::SetupTilesToTap();
    if (!m_moveBossIcon)
        return;
    // Places are found by name, so for square 7 this is \"7/TileButton\". The base has to run
    // first, or its own setup could undo the larger area. If no such child is found, nothing is
    // changed.
    const std::string button = Format("{}/TileButton", getStartSquareId());
    if (const GameObject* const own = m_mapHolder->MapManager->PathContent().Find(button)) {
        RectTransform& area = own->GetRectTransform();
        area.SetSize({130, 180});
        area.SetAnchoredPosition({0, 46});
    }
}

// ---- The square that was reached.

Task<> QuestMapTosaNew::MapSquareProcess(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const CancellationToken token = linked.Token();
    PieceIconContentScript& piece = *m_mapHolder->PieceIcon;
    const int category = originCategoryId(CurrentSquareId);
    switch (category) {
    case BattleData::TILE_HP_RESTORATION:
    case BattleData::TILE_EXP_UP:
        piece.SetIconSprite(PieceIconContentScript::GetIconBackgroundSpritePath(category));
        co_await QuestMapResearchNew::MapSquareProcess(token);
        break;
    case BattleData::TILE_INTERRUPT:
        setItemObtained();
        piece.SetIconSprite(PieceIconContentScript::GetIconBackgroundSpritePath(category));
        co_await playIconResourceEffect(false, true, token);
        break;
    // Both settings last through the battle; ResetBackGroundMap reverses them.
    case BattleData::TILE_CATEGORY_TAG_ENEMY: // he is seen already
        piece.HideBossIcon();
        piece.SetShortcutEnemyIconEffect(true);
        co_await playIconEnemyEffect(token);
        break;
    case BattleData::TILE_ENEMY_TRIGGER_BOSS:
        co_await playIconEnemyEffect(token);
        break;
    // Nothing is played on arrival; a newly laid trap is shown by executeTrapEffect before the
    // next tap.
    case BattleData::TILE_TRAP:
        break;
    default:
        co_await QuestMapResearchNew::MapSquareProcess(token);
    }
}

// Where a trap was laid, that is what the step tells.
Task<> QuestMapTosaNew::showSquareEventIconAfter(CancellationToken inToken)
{
    // Without a forward reply, or with a trap laid, the caller gets an empty task and so has
    // nothing to wait for.
    return m_forwardApi && !tosa().IsTrapEnable ? QuestMapResearchNew::showSquareEventIconAfter(inToken) : Task<>();
}

// ---- Battles.

bool QuestMapTosaNew::IsBossTile() const { return originCategoryId(CurrentSquareId) == BattleData::TILE_BOSS; }

// The reply brings what has become of the square.
void QuestMapTosaNew::SetBattleData(const BattleBattleApi& inReply)
{
    // Has to be read before the base takes the reply, which may change the square's category.
    // Every battle sets it anew, so an earlier fight with him doesn't linger.
    m_isFightWithBoss = originCategoryId(CurrentSquareId) == BattleData::TILE_CATEGORY_TAG_ENEMY;
    QuestMapResearchNew::SetBattleData(inReply);
}

void QuestMapTosaNew::ResetBackGroundMap()
{
    if (m_isFightWithBoss) {
        if (m_moveBossIcon)
            Destroy(&m_moveBossIcon->GetGameObject());
        // Cleared before the base runs, so that InitializeSquareSprites and SetupTilesToTap no
        // longer treat him as present.
        m_moveBossIcon = nullptr;
        m_mapHolder->PieceIcon->ShowBossIcon();
        m_mapHolder->PieceIcon->SetShortcutEnemyIconEffect(false);
        setMapTitle(); // the hunt is over
    }
    QuestMapResearchNew::ResetBackGroundMap();
}

// Goes by his square on the board, not by his piece, so his music can play before the piece is
// made.
int QuestMapTosaNew::getBgmId() const { return tosa().HasTagEnemy ? tosa().TagBgmId : QuestMapResearchNew::getBgmId(); }

}
