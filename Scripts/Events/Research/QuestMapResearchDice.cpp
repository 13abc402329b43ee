/*
 * Leads a turn from the throw of a die to the fields of the next forward request. Movement comes
 * from the throw, and the survey's data say whether a square has to be tapped.
 * m_isTapWaitAvailable ties the steps together: TapAvailable keeps chooseSquare asking,
 * TapNoMovementCost makes showDicePopup bring up the panels once movement is missing, and
 * TapComplete ends the choice. The chosen square and the use of the gate's item wait in
 * ResearchData until setForwardApiParameterData reads them.
 */
#include "Engine/Core/Finally.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/ItemUse/SingleItemUsePopup.h"
#include "Scripts/Events/Research/AbstractResearchMapUi.h"
#include "Scripts/Events/Research/CommonResearchPartyMapUi.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestMap/Board/MapScrollPathManager.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapDice.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/Board/WarpGateManager.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"

// Dice, movement points, and the tap that chooses the next square.
namespace Morvek {

namespace {

constexpr float SCROLL_SECONDS = 0.4f;

}

// ---- Dice.

std::string QuestMapResearchNew::getDicePrefab() const
{
    return AssetPathUtil::GetAssetbundleEventCommonPath(
        Format("Research/{0}", m_isKakinDice ? "Dice/KakinDice" : "Dice/Dice"), AssetPathUtil::TypeEnum::prefab);
}

// What was thrown is booked when the die has shown it, and also when that fails.
Task<> QuestMapResearchNew::diceThrowProcess(bool inIsPaid, CancellationToken inToken)
{
    const InputLock lock;
    // Set before the load below, because getDicePrefab picks the die's picture by it.
    m_isKakinDice = inIsPaid;
    // Item id 0 asks for a throw without an item.
    const SallyShakeDiceApi reply =
        co_await SallyApiRepository::ShakeDice(inIsPaid ? research().DiceItem->ItemId : 0, inToken);
    // Created only after the reply is there: a failed request books nothing, while a failed load
    // or animation still books the throw. After a cancellation the data are updated, but the panel
    // is left alone.
    const Finally book([&] {
        research().SetEventUpdateDiceParameter(reply);
        if (!inToken.IsCancelled())
            updateActionPointAmount();
    });
    UpdateScrollPosition();
    std::vector<Asset> die;
    die.emplace_back(getDicePrefab(), [dice = m_mapHolder->Dice](GameObject* prefab) { dice->SetPrefabAsset(prefab); });
    co_await loadForMap(std::move(die), inToken);
    constexpr int MOST_FACES = 6; // what was left of the last throw may come on top
    // Only the display is capped: a movement of 8 shows a 6, while the whole reply is booked.
    co_await m_mapHolder->Dice->PlayDice(std::min(reply.movement, MOST_FACES), {}, inToken);
}

bool QuestMapResearchNew::canForceShowDicePopup() const
{
    // The popup is forced only if movement is missing, no fox is waiting to speak, the first
    // sortie is over and the step isn't a free one on the earlier map.
    return !research().IsMovementAvailable() && !HasFoxInfo() && !research().IsFirstSally && !isNoCostAutoMove();
}

bool QuestMapResearchNew::isNoCostAutoMove() const { return isOnEarlierMap() && !research().CheckIsTapSquare(); }

Task<> QuestMapResearchNew::showDicePopup(CancellationToken inToken)
{
    // showMapUI has left this state when it kept the panels hidden. They must be up before the
    // question, since the player may close it and throw from there.
    if (!research().IsMovementAvailable() && m_isTapWaitAvailable == TapStatus::TapNoMovementCost)
        co_await forceShowUIWithPopup(inToken);
    if (!canForceShowDicePopup())
        co_return;
    co_await commonMapUI->ShowDicePopup(inToken);
    if (research().IsMovementAvailable())
        co_return;
    setLockOrUnLockMap(false); // the player may look around, or throw from the panel
    // The throw may come from the panel instead of the popup, so the wait watches the movement
    // itself and not an answer.
    co_await WaitUntil([this] { return research().IsMovementAvailable(); }, inToken);
    setLockOrUnLockMap(true);
}

// ---- The panels.

Task<> QuestMapResearchNew::showMapUI(CancellationToken inToken)
{
    // Without movement a pending choice isn't shown yet: TapAvailable becomes TapNoMovementCost,
    // showDicePopup then calls forceShowUIWithPopup, and that sets TapAvailable again if a square
    // has to be tapped.
    if (research().CheckIsTapSquare() && research().IsMovementAvailable())
        return showUI(inToken);
    if (m_isTapWaitAvailable == TapStatus::TapAvailable)
        m_isTapWaitAvailable = TapStatus::TapNoMovementCost;
    return {};
}

Task<> QuestMapResearchNew::showUI(CancellationToken inToken)
{
    // Both panels move at the same time, and the party's menu stays closed.
    return WhenAll({commonMapUI->ShowUI(false, inToken), ownPanel().ShowUI(inToken)});
}

Task<> QuestMapResearchNew::hideMapUI(CancellationToken inToken)
{
    return WhenAll({commonMapUI->HideUI(inToken), ownPanel().HideUI(inToken)});
}

// Only the survey's own panel goes; the party's stays.
Task<> QuestMapResearchNew::showReturnEncountUI(CancellationToken inToken) { return ownPanel().HideUI(inToken); }

void QuestMapResearchNew::updateActionPointAmount() { ownPanel().UpdateActionPointAmount(); }

Task<> QuestMapResearchNew::forceShowUIWithPopup(CancellationToken inToken)
{
    co_await showUI(inToken);
    m_isTapWaitAvailable = research().CheckIsTapSquare() ? TapStatus::TapAvailable : TapStatus::TapComplete;
}

// ---- The tap.

void QuestMapResearchNew::activateTap()
{
    // On the first sortie neither the tiles nor the tap state are touched.
    if (research().IsFirstSally)
        return;
    const bool canTap = research().CheckIsTapSquare();
    m_mapHolder->TapToNext->TapSystem()->IsTapTileActive = canTap;
    if (canTap)
        SetupTilesToTap();
    else
        research().SelectedSquareId = 0;
    m_isTapWaitAvailable = canTap ? TapStatus::TapAvailable : TapStatus::TapComplete;
}

void QuestMapResearchNew::goOnWithoutTap(TapStatus inStatus)
{
    // The given status holds only while there is movement; otherwise showDicePopup has to bring up
    // the panels first.
    m_isTapWaitAvailable = research().IsMovementAvailable() ? inStatus : TapStatus::TapNoMovementCost;
}

std::vector<int> QuestMapResearchNew::squaresToShow() const { return research().NextArray; }

Task<> QuestMapResearchNew::chooseSquare(CancellationToken inToken)
{
    while (m_isTapWaitAvailable == TapStatus::TapAvailable) {
        // Reset before each tap. A true left from the last round would let the second wait pass
        // before the new tap's questions are answered.
        m_isTapFlowDone = false;
        SetupTilesToTap(); // anew, after a choice that was taken back
        // Not awaited, so that a tap is taken while the board still scrolls.
        if (m_scrollingBoard)
            m_scrollingBoard->ShowOneOf(squaresToShow(), SCROLL_SECONDS, inToken).Forget();
        co_await m_mapHolder->TapToNext->WaitForTap(inToken);
        co_await WaitUntil([this] { return m_isTapFlowDone; }, inToken);
    }
}

void QuestMapResearchNew::onPressTapTile(int inSquareId)
{
    // Stored first, since the flow started below reads the square from here and not from a
    // parameter.
    research().SelectedSquareId = inSquareId;
    SetSelectedTileCategoryId(inSquareId);
    ResetMoveScrollPosByMoveObj();
    onPressTapFlow(getCancellationTokenSourceOnDispose()).Forget();
}

Task<> QuestMapResearchNew::onPressTapFlow(CancellationToken inToken)
{
    // Runs on every way out, also after a refusal or an exception; otherwise chooseSquare would
    // wait on.
    const Finally done([this] { m_isTapFlowDone = true; });
    // The warning is asked only if the square itself is allowed, and the choice is finished only
    // after both agree.
    if (co_await canGoTo(research().SelectedSquareId, inToken)
        && co_await commonMapUI->ShowContinueWarningProcess(inToken))
        co_await finishTapFlow(inToken);
    if (m_isTapWaitAvailable == TapStatus::TapAvailable) // taken back: the piece stays
        SetSelectedTileCategoryId(CurrentSquareId);
}

Task<bool> QuestMapResearchNew::canGoTo(int, CancellationToken) { co_return true; }

Task<> QuestMapResearchNew::finishTapFlow(CancellationToken inToken)
{
    // Only a shortcut square whose gate is offered leads to the question; any other choice is
    // complete at once.
    if (originCategoryId(research().SelectedSquareId) == BattleData::TILE_SHORTCUT && research().IsGateOffered())
        return showShortcutProcess(inToken);
    m_isTapWaitAvailable = TapStatus::TapComplete;
    return {};
}

Task<> QuestMapResearchNew::showShortcutProcess(CancellationToken inToken)
{
    const int itemId = research().WarpItem->ItemId;
    const auto question = Make<SingleItemUsePopup::Arguments>(
        LocalizationKeys::EVENT::COMMON::RESEARCH_SHORTCUT,
        commonMapUI->ShortcutQuestion(existing(ConsumableMasterTable::GetData(itemId)).Name), itemId, "", true, true,
        1);
    const Ref<SingleItemUsePopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::ItemUse::SINGLE_ITEM_USE, question, inToken);
    const std::optional<bool> isUsed = co_await popup->AnswerAsync(inToken);
    // A popup closed without an answer counts as a no. The state is still TapAvailable then, so
    // chooseSquare asks for a square again.
    if (!isUsed.value_or(false))
        co_return;
    research().IsUseWarpItem = true;
    const InputLock lock; // the way is chosen
    if (m_warpManager)
        co_await m_warpManager->HideGate(inToken);
    UpdateScrollPosition();
    m_isTapWaitAvailable = TapStatus::TapComplete;
}

void QuestMapResearchNew::setForwardApiParameterData(FormFields& ioFields) const
{
    ResearchData& survey = research();
    // The exchange hands the choice over once: after a tap on square 7 the first call sends 7, and
    // a second without a new tap sends 0.
    ioFields.emplace_back("direction", std::to_string(std::exchange(survey.SelectedSquareId, 0)));
    ioFields.emplace_back("use_item_id", std::to_string(survey.IsUseWarpItem ? survey.WarpItem->ItemId : 0));
}

// ---- The view of a board that is larger than the screen.

// Before a battle that was interrupted nobody looks around.
void QuestMapResearchNew::setLockOrUnLockMap(bool inIsLocked)
{
    // An unlock is overruled while such a battle is due; a board that doesn't scroll has nothing
    // to lock.
    if (m_scrollingBoard)
        m_scrollingBoard->LockOrUnlockMap(inIsLocked || checkIsReturnEncountAvailable());
}

void QuestMapResearchNew::setMoveObj(GameObject& inObject) { m_mapHolder->MapManager->MoveObj = &inObject; }

void QuestMapResearchNew::UpdateScrollPosition()
{
    if (m_scrollingBoard)
        m_scrollingBoard->UpdateBackgroundInRelationToFlag();
}

void QuestMapResearchNew::MoveScrollPosByMoveObj(GameObject& inObject)
{
    // The object must be set first, because the scroll position is worked out from it.
    setMoveObj(inObject);
    UpdateScrollPosition();
}

void QuestMapResearchNew::ResetMoveScrollPosByMoveObj() { MoveScrollPosByMoveObj(*m_mapHolder->HorseGO); }

}
