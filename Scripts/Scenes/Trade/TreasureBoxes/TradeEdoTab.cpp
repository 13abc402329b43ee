/*
 * Runs the treasure event's tab, which switches between the list of cellars and the boxes of one
 * entered cellar. Initialize loads the assets, then builds the views and subscribes to their
 * events; each activation refreshes the counts and starts at the cellars. Actions change the
 * shared model first, and updateCellars, updateRoom and updateSelectability then redraw from it.
 * The scroll works on the same model, whose selection is what openBoxes sends. Opening, unlocking
 * and resetting are coroutines that span requests, popups and effects.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoTab.h"

#include "Engine/Core/Finally.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Trade/TradeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/ItemUse/SingleItemUsePopup.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureBoxRewardPopup.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureBoxScroll.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureCellarView.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureResetPopup.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoTabView.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekShopButton.h"

namespace Morvek {

VIEW(TradeEdoTab, m_view, m_cellarPrefab, m_cellarListGO, m_cellarRootGO, m_treasureRootGO, m_expirationTimeView,
     m_scrollModel, m_resetButton, m_openAllBoxesButton, m_openBoxesButton, m_rewardButton, m_treasureOpenWallPrefab,
     m_shopButton)

namespace {

namespace Terms = LocalizationKeys::EVENT::EDO;
using Popups = PopupInfoConstants::Events::Edo::Trade;
using Room = TradeEdoModel::RoomData;

}

std::string TradeEdoTab::SimpleText() const { return Terms::TRADE_CELLAR_TITLE.Text(); }

Task<> TradeEdoTab::Initialize(Shared<TradeModel> inModel, CancellationToken inToken)
{
    m_tradeModel = inModel;
    // The cast to a reference throws std::bad_cast when the trade model holds another kind of
    // event model, so a wrong pairing ends here.
    m_model = Shared(&dynamic_cast<TradeEdoModel&>(*inModel->EventModel));
    std::vector<Asset> assets;
    m_view->SetAssetLoad(assets);
    m_scrollModel->SetBundleLoad(assets);
    m_model->SetAssetLoad(assets);
    // One load serves the view, the scroll and the model. It is awaited before the cellars and
    // boxes are set up, so that their pictures are there.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    initializeCellars();
    initializeBoxes();
    initializeShopButton();
    answer(m_resetButton, &TradeEdoTab::resetBoxes);
    answer(MorvekEvents::OnItemReceivedObservable(), &TradeEdoTab::countItems);
    m_expirationTimeView->SetTime(m_model->ExpirationString);
}

void TradeEdoTab::initializeCellars()
{
    // The views are made once, here. updateCellars finds them with at(), which throws for an
    // unknown id, so a reset has to bring back the same room ids.
    for (const Room& room : m_model->Rooms) {
        auto& cellar = *Clone(*m_cellarPrefab, m_cellarListGO.Get()).GetComponent<EdoTreasureCellarView>();
        cellar.GetGameObject().SetName(Format("Cellar{0}", room.Id));
        cellar.Initialize(room);
        answer(cellar.OnClickedObservable(), &TradeEdoTab::enterRoom);
        // Captures the id and not the room, because a reset replaces the rooms.
        answer(cellar.OnRewardButtonObservable(), [this, id = room.Id] { showRewards(id); });
        m_cellarViewList[room.Id] = &cellar;
    }
}

void TradeEdoTab::initializeBoxes()
{
    m_scrollModel->Initialize(m_model);
    answer(m_scrollModel->OnBoxClickedObservable(), &TradeEdoTab::updateSelectability);
    answer(m_scrollModel->OnPageChangedObservable(), &TradeEdoTab::updateRoom);
    answer(m_openBoxesButton, &TradeEdoTab::openBoxes);
    answer(m_openAllBoxesButton, &TradeEdoTab::openAllBoxes);
    // The room is looked up at the click. No room is selected yet at this point, and
    // SelectedRoomData would throw.
    answer(m_rewardButton, [this] { showRewards(m_model->SelectedRoomData().Id); });
    m_treasureRootGO->SetActive(false);
}

void TradeEdoTab::initializeShopButton()
{
    if (PlayerData::Current().EventId == 0)
        m_shopButton->SetEventShopArguments(Make<ShopSceneArguments>(ShopType::Event1));
    // The way back from the shop leads to this tab.
    answer(m_shopButton->OnTransitionButtonObservable(),
           [] { MorvekHistoryManager::UpdateArguments(Make<TradeSceneArguments>(TradeTabType::Event)); });
}

// The guide is reset last. If a wait before it throws, the guide remains and the next call plays
// it again.
Task<> TradeEdoTab::PlayTutorial(CancellationToken inToken)
{
    if (!m_model->Guide)
        co_return;
    co_await m_tradeModel->PlayTutorial(inToken);
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(m_model->Guide->file_name),
                                                           inToken);
    co_await m_model->ResetGuide(inToken);
}

void TradeEdoTab::onBecomeActive()
{
    countItems();
    showCellars();
}

// The other tab sells keys, and the gift box opens over this one.
void TradeEdoTab::countItems()
{
    // The amounts are copied into the model because HasEnoughKeys and countOpenableBoxes reckon
    // with them there.
    m_model->Keys.Amount = UserItemDataManager::GetItemNum(m_model->Keys.ItemId);
    m_model->ResetItem.Amount = UserItemDataManager::GetItemNum(m_model->ResetItem.ItemId);
    m_view->ShowItems(*m_model);
    updateSelectability();
}

void TradeEdoTab::showCellars()
{
    // Callers other than the back action may come here with one still registered. Left in place,
    // it would use up a step back on the list itself.
    clearBackAction();
    m_treasureRootGO->SetActive(false);
    m_cellarRootGO->SetActive(true);
    updateCellars();
    // Runs on after this method returns, bound to the tab's lifetime by DestroyToken.
    playUnlockEffect(DestroyToken()).Forget();
}

void TradeEdoTab::enterRoom(int inRoomId)
{
    // Comes first: it throws for an unknown id before anything is switched, and updateRoom below
    // reads the room that it selects.
    m_model->SetSelectedRoomId(inRoomId);
    m_cellarRootGO->SetActive(false);
    m_treasureRootGO->SetActive(true);
    m_scrollModel->SetupScrollForRoom();
    updateRoom();
    pushBackAction();
}

void TradeEdoTab::pushBackAction()
{
    // The history can keep the action longer than the tab lives, so self is checked before use.
    m_backButtonActionId = MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self && self->m_isOpening)
            self->pushBackAction(); // going back has used this one up
        else if (self)
            self->showCellars();
    });
}

void TradeEdoTab::clearBackAction()
{
    // The exchange empties the id, so a second call does nothing.
    if (const std::optional<int> id = std::exchange(m_backButtonActionId, {}))
        MorvekHistoryManager::ClearAction(*id);
}

void TradeEdoTab::updateCellars()
{
    m_view->ShowItems(*m_model);
    for (const Room& room : m_model->Rooms)
        m_cellarViewList.at(room.Id)->UpdateView(room);
}

void TradeEdoTab::updateRoom()
{
    // The selection is released before updateSelectability counts it; otherwise the buttons would
    // still follow the old boxes.
    m_scrollModel->ReleaseSelection();
    m_view->ShowRoom(m_model->SelectedRoomData(), m_model->Keys.KeyCost);
    updateSelectability();
}

// The smallest of three limits: closed boxes on the page, boxes allowed in one opening, and boxes
// the keys pay for. With 9 closed, a maximum of 10 and 17 keys at 3 each, 17 / 3 gives 5. At a
// cost of 0 the keys set no limit, and the division is avoided.
int TradeEdoTab::countOpenableBoxes() const
{
    const TradeEdoModel::KeyData& keys = m_model->Keys;
    const int count = std::min(int(m_scrollModel->ClosedBoxesOfPage().size()), keys.BoxSelectedMaxAmount);
    return keys.KeyCost > 0 ? std::min(count, keys.Amount / keys.KeyCost) : count;
}

void TradeEdoTab::updateSelectability()
{
    const int selected = m_model->SelectedBoxCount();
    // Offered only while nothing is selected, because openAllBoxes adds to the selection: boxes
    // already in it would be opened beyond the number the player confirmed.
    m_openAllBoxesButton->SetInteractable(selected == 0 && countOpenableBoxes() > 0);
    m_openBoxesButton->SetInteractable(selected > 0);
    // Asks whether one more box would fit. With 5 keys at a cost of 2 and 2 boxes selected, a
    // third needs 6 keys, so the boxes are disabled.
    m_scrollModel->SetBoxesInteractable(m_model->HasEnoughKeys(selected + 1)
                                        && selected < m_model->Keys.BoxSelectedMaxAmount);
    // A page change runs updateRoom, which releases the selection; the lock keeps the player on
    // the page while boxes are selected.
    m_scrollModel->SetScrollLock(selected > 0);
}

Task<> TradeEdoTab::openBoxes(CancellationToken inToken)
{
    m_isOpening = true;
    // Declared before opened and so run after it: the flag holds until the room has been redrawn.
    // Meanwhile the back action only registers itself again.
    const Finally done([this] { m_isOpening = false; });
    const TreasureboxOpenApi reply = co_await m_model->TreasureBoxOpen(inToken);
    // Keys and remaining boxes are updated before the effects start. updateRoom would not do here,
    // as it releases the selection that MarkSelectedBoxesOpened still needs.
    m_view->ShowItems(*m_model);
    m_view->ShowRoom(m_model->SelectedRoomData(), m_model->Keys.KeyCost);
    // The boxes are paid for, however their effects end.
    const Finally opened([this, inToken] {
        // After a cancellation the widgets are left alone, since the tab may be going away.
        if (inToken.IsCancelled())
            return;
        // Has to precede updateRoom, which releases the selection.
        m_scrollModel->MarkSelectedBoxesOpened();
        updateRoom();
    });
    co_await m_scrollModel->StartTreasureBoxOpenAnimation(reply.get_reward, inToken);
    co_await waitForWallClick(inToken);
}

Task<> TradeEdoTab::waitForWallClick(CancellationToken inToken)
{
    const Ref<GameObject> wall = &MorvekSceneManager::Instance()->GetPreFadeContents(*m_treasureOpenWallPrefab);
    // Removes the wall on every way out, a cancelled wait included. The check covers a wall that
    // has been destroyed by then.
    const Finally remove([wall] {
        if (wall)
            Destroy(wall.Get());
    });
    co_await wall->GetComponent<Button>()->Clicked().Next(inToken);
}

Task<> TradeEdoTab::openAllBoxes(CancellationToken inToken)
{
    // Fixed before the popup opens, so that the player confirms the number that is opened: 5 boxes
    // at 3 keys each are announced as 15 keys.
    const int count = countOpenableBoxes(), keys = count * m_model->Keys.KeyCost;
    const Ref<SingleItemUsePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::ItemUse::SINGLE_ITEM_USE,
        Make<SingleItemUsePopupArguments>(
            Terms::OPEN_ALL_CHESTS, Format(Terms::TREASUREBOX_ALLOPEN_CONFIRM_TEXT, keys, count), m_model->Keys.ItemId,
            Terms::TREASUREBOX_ALLOPEN_NOTICE_TEXT, true, true, keys),
        inToken);
    // Both a refusal and a missing answer end here, before any box is selected.
    if (!(co_await popup->AnswerAsync(inToken)).value_or(false))
        co_return;
    // Taking the first count entries needs a list at least that long. count was capped by the size
    // of this page's list before the popup, which holds while the page stays as it was.
    const std::vector<int> closed = m_scrollModel->ClosedBoxesOfPage();
    for (const int index : std::span(closed).first(count))
        m_model->ToggleBoxSelected(index, true);
    // These boxes show no mark, so they must not stay selected when the request fails.
    const Finally release([model = m_model] { model->ClearSelectedBoxes(); });
    // Awaited, so that release clears the selection only after openBoxes has used it to mark the
    // boxes.
    co_await openBoxes(inToken);
}

// One room each time that the cellars are shown.
Task<> TradeEdoTab::playUnlockEffect(CancellationToken inToken)
{
    const Room* const waiting = m_model->GetRoomToPlayOpenEffect();
    if (!waiting)
        co_return;
    // Keeps the id, because the pointer leads into Rooms and would dangle if a reset replaced them
    // during the waits.
    const int roomId = waiting->Id;
    // The server is told before the effect plays. If the request fails, the room keeps its pending
    // effect and gets another try when the cellars are next shown.
    co_await TradeApiRepository::TreasureBoxOpenRoom(roomId, inToken);
    co_await m_cellarViewList.at(roomId)->PlayOpenEffect(inToken);
    // Set only after the effect, so the redraw below is the first to show the room as unlocked.
    m_model->Room(roomId).SetUnlocked();
    updateCellars();
    TradeEdoModel::SetPlayerPrefsBoxPage(roomId, 0);
    co_await CommonPopupManager::Instance()->Tell(
        Terms::CELLAR_OPEN_POPUP_TITLE, Format(Terms::CELLAR_UNLOCK_POPUP, m_model->Room(roomId).RoomName), inToken);
}

Task<> TradeEdoTab::resetBoxes(CancellationToken inToken)
{
    // A copy, since the reset replaces ResetItem and the closing text names the item that was
    // spent.
    const TradeEdoModel::ResetItemData item = m_model->ResetItem;
    const Ref<EdoTreasureResetPopup> popup = co_await PopupManager::Instance()->Create(
        Popups::RESET_POPUP, Make<EdoTreasureResetPopup::Arguments>(item.ItemId, m_model->Keys.KeyCost), inToken);
    // Waits on the popup's own token, so this wait does not outlast the popup.
    co_await popup->DecideButtonObservable().Next(popup->DestroyToken());
    co_await popup->Close(inToken);

    co_await m_model->TreasureBoxReset(inToken);
    updateCellars();
    // The pages are stored on the device, apart from the model, so the reset has to set them back
    // itself.
    for (const Room& room : m_model->Rooms)
        TradeEdoModel::SetPlayerPrefsBoxPage(room.Id, 0);
    const std::string text =
        Format(Terms::RESULT_RESET_CHESTS, CommonItemManager::GetItemName(item.ItemId, item.ItemType));
    co_await CommonPopupManager::Instance()->Tell(Terms::RESET_CHESTS, text, inToken);
    showCellars();
}

void TradeEdoTab::showRewards(int inRoomId)
{
    // The list is looked up when asked for, so it shows the amounts left after the latest opening.
    PopupManager::Instance()
        ->Create(Popups::BOX_REWARD, Make<EdoTreasureBoxRewardPopup::Arguments>(m_model->Room(inRoomId).RewardList),
                 DestroyToken())
        .Forget();
}

}
