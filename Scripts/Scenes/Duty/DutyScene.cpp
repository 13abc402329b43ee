/*
 * Lets the player fill the duty slots, choose fertilisers and start a shift, or watch the one that
 * is running. The server's reply is turned into one list of sword ids by slot, where 0 means
 * nobody, and the slots, the start button and the saved plan all work from that list. Every later
 * change to it goes through assign. m_isOnDuty decides between planning and watching, and has to
 * be set before the slots, items and button are redrawn. Leaving the scene without a shift saves
 * the plan.
 */
#include "Scripts/Scenes/Duty/DutyScene.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Layout/Row.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvDutyData.h"
#include "Scripts/Common/Duty/DutySelectSword.h"
#include "Scripts/Common/Duty/ScrollviewSelectDuty.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/DutyConstants.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Duty/ConfirmationPopup.h"
#include "Scripts/Scenes/Duty/DutyItemViews.h"
#include "Scripts/Scenes/Furniture/FurnitureSceneArguments.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/SceneFadeType.h"

namespace Morvek {

VIEW(DutyScene, m_header, m_gotoExchangeButton, m_gotoFurnitureButton, m_startButton, m_useItemButton,
     m_startButtonText, m_useItemButtonText, m_timerText, m_seasonItemGO, m_fertilizerPossessionGO,
     m_dutySelectSwordList, m_dutyRewardItem, m_scrollviewSelectDuty, m_selectSwordContentGO, m_selectedCompostIconGO,
     m_selectedFertilizerIconGO)

namespace {

namespace Terms = LocalizationKeys::SCENE::DUTY;
using SlotType = DutyConstants::SlotType;

constexpr float NARROW_SEASON_ITEM_GAP = 5;
constexpr TermKey SELECT_TITLES[] {Terms::MAIN_HORSE_TITLE_SELECT, Terms::MAIN_FIELD_TITLE_SELECT,
                                   Terms::MAIN_SPAR_TITLE_SELECT};

Shared<SwordBaseData> swordOf(int inSerialId)
{
    return PlayerData::Current().SwordPartyData->GetSwordBySerialId(inSerialId);
}

void goTo(MorvekScene inScene, Shared<SceneArguments> inArguments = {})
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, std::move(inArguments), true);
}

}

// ---- Coming and going.

Task<> DutyScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    if (MorvekSpecifics::IsDutySeasonItemHorizontalSpacing())
        m_seasonItemGO->GetComponent<Row>()->SetGap(NARROW_SEASON_ITEM_GAP);
    co_await initializeSceneApi(token);
    // Needs the reply from the line above, and must come before setUpScreen, whose slots read
    // m_selectSwordIdList without asking whether it is set.
    takeAssignment();
    co_await preInitializeSceneAnimation(token);
    m_scrollviewSelectDuty->InitializeData();
    co_await bundleLoad(token);
    setUpScreen();
    co_await showSceneAnimation(token);
    co_await playGuide(token);
}

Task<> DutyScene::MorvekSceneExit(CancellationToken inToken)
{
    // No plan is sent if the last response left a status other than none, if a shift is running,
    // or if the scene is left before the assignment was read.
    const bool canAsk = RequestManager::Instance()->GetResponseStatus() == RequestManager::STATUS_NONE;
    if (!canAsk || m_isOnDuty || !m_selectSwordIdList)
        return {};
    // An untouched plan goes back as it came, including swords that are merely away and so were
    // not shown. After any change by the player, the list on the screen is sent instead.
    return DutyApiRepository::PresetUpdate(m_unchangedPlan.value_or(*m_selectSwordIdList), std::move(inToken));
}

Task<> DutyScene::initializeSceneApi(CancellationToken inToken)
{
    m_dutyApi = co_await DutyApiRepository::Index(inToken);
    SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    // HasSortieEnded is an argument, so it is evaluated before UpdateData runs and sees the store
    // as it was before this reply.
    store.UpdateData(m_dutyApi.party, m_dutyApi.sword, m_dutyApi.equip, {}, {}, store.HasSortieEnded(m_dutyApi.party));
}

void DutyScene::takeAssignment()
{
    // The braces set every slot to 0, which is what remains if the server sends neither a shift
    // nor a preset.
    DutyApiRepository::SerialIds serialIds {};
    // A running shift takes precedence over a preset, and it leaves m_unchangedPlan empty, as
    // there is no plan to save.
    if (const auto& duty = m_dutyApi.duty) {
        m_isOnDuty = true;
        m_finishedAt = ParseDateTime(duty->finished_at);
        m_items = {Contains(duty->item_ids, ItemData::ID_COMPOST),
                   Contains(duty->item_ids, ItemData::ID_SPECIAL_FERTILIZER)};
        serialIds = duty->SerialIds();
    } else if (m_dutyApi.preset) {
        serialIds = m_dutyApi.preset->SerialIds();
        // It may name a sword that the player has parted with since, or that is away or in repair now.
        const auto isGone = [this](int serialId) { return !m_dutyApi.sword.Contains(serialId); };
        // An empty slot holds 0, which is not among the swords either, and is replaced by 0 again
        // without effect.
        std::ranges::replace_if(serialIds, isGone, 0);
        // Kept between the two replacements on purpose. For a preset of 11 and 12 with 12 in
        // repair, the plan keeps 11 and 12 while the screen gets 11 and 0. If the player changes
        // nothing, 12 is still in the plan next time; a sword that is gone for good has already
        // been dropped.
        m_unchangedPlan = serialIds;
        const auto isAway = [this](int serialId) {
            const RSwordAndEquip* const sword = m_dutyApi.sword.Find(serialId);
            // Find gives null for an empty slot, which then counts as not away.
            return sword && sword->status != SwordData::SwordStatusEnum::Normal;
        };
        std::ranges::replace_if(serialIds, isAway, 0);
    }
    m_selectSwordIdList = serialIds;
}

Task<> DutyScene::bundleLoad(CancellationToken inToken)
{
    // Filled by the load below through the Asset that refers to it, so it can be used only after
    // LoadAssetsAsync has finished.
    Ref<GameObject> itemPrefab;
    std::vector<Asset> assets {Asset(
        AssetPathUtil::GetAssetbundleScenePath("PossessedSeasonItem", AssetPathUtil::TypeEnum::prefab), itemPrefab)};
    for (const SizeCategory size : {SizeCategory::M, SizeCategory::L}) {
        for (const auto& [key, item] : m_dutyApi.item)
            CommonItemManager::Instance()->AddCommonItemBundles(assets, item.consumable_id, ItemType::CONSUMABLES,
                                                                size);
        for (const auto& [dutyType, rewards] : m_dutyApi.season_reward_list)
            CommonItemManager::Instance()->AddRewardBundles(assets, rewards, size);
    }
    m_scrollviewSelectDuty->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    for (const auto& [key, item] : m_dutyApi.item) {
        const int id = item.consumable_id;
        const bool isCrop = UserItemDataManager::GetItem(id).ItemType() == ConsumableTypeData::SEASONAL_ITEMS;
        // Of the items in the reply, just crops and the two fertilisers get a counter. The others
        // had their sprites loaded, but have no place on this screen.
        if (!isCrop && id != ItemData::ID_COMPOST && id != ItemData::ID_SPECIAL_FERTILIZER)
            continue;
        m_itemIconDic[id] = ObjectUtil::InstantiatePrefabToObject<ItemPossessionIcon>(
            *itemPrefab, isCrop ? *m_seasonItemGO : *m_fertilizerPossessionGO);
        // The icon fetches its sprite at once, so this too has to wait for the load.
        m_itemIconDic[id]->Initialize(id);
    }
    co_await AbstractScene::bundleLoad(inToken);
}

void DutyScene::setUpScreen()
{
    m_header->InitializeHeader();
    m_header->OrientationButton().SetLink(LinkParams::Duty::Info);
    m_scrollviewSelectDuty->InitializeScrollview();
    // Puts the screen into its resting state, with the list hidden and the main title set, before
    // anything can be pressed.
    closeSwordList();
    // The list reports just a sword, and the slot is the one that openSwordList remembered. As the
    // list is closed here directly, the action pushed for going back is cleared; otherwise it
    // would remain and close a list that is no longer open.
    answer(m_scrollviewSelectDuty->OnPressSelectButtonObservable(), [this](int serialId) {
        assign(m_selectSlotId, serialId);
        closeSwordList();
        MorvekHistoryManager::ClearAction();
    });

    answer(m_gotoExchangeButton, [] { goTo(MorvekScene::Trade); });
    answer(m_gotoFurnitureButton,
           [] { goTo(MorvekScene::Furniture, Make<FurnitureSceneArguments>(FurnitureTabType::Exchange)); });
    answer(m_startButton, &DutyScene::confirmAndStart);
    answer(m_useItemButton, &DutyScene::chooseItems);
    answer(MorvekEvents::OnItemReceivedObservable(), &DutyScene::onItemReceived);

    setUpSlots();
    showItems();
    showStartButton();
    m_dutyRewardItem->Initialize(m_dutyApi.season_reward_list);
}

Task<> DutyScene::playGuide(CancellationToken inToken)
{
    if (!m_dutyApi.guide || m_dutyApi.guide->guide_no != GuideNo::DUTY)
        co_return;
    co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::DUTY, GuideNo::DUTY, inToken);
    // Set after the explanation has been awaited, so leaving in the middle of it does not open the
    // trade.
    PlayerData::Current().IsTradeOpen = true;
}

Task<> DutyScene::onItemReceived(int inItemTypeFlags, CancellationToken inToken)
{
    if (!(inItemTypeFlags & (ItemTypeFlag::Sword | ItemTypeFlag::Consumables)))
        co_return;
    const InputLock lock;
    // Swords and stock are refreshed, but takeAssignment is not called again: the player's unsaved
    // choice of swords and items stays as it is.
    co_await initializeSceneApi(inToken);
    // A new sword may need icons that were not loaded at the start; consumables only change the
    // counts.
    if (inItemTypeFlags & ItemTypeFlag::Sword) {
        std::vector<Asset> assets;
        m_scrollviewSelectDuty->SpecialDutyIconAssetLoad(assets);
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    }
    showItems();
}

// ---- The slots.

void DutyScene::setUpSlots()
{
    for (size_t slot = 0; slot < m_dutySelectSwordList.size(); ++slot) {
        DutySelectSword& view = *m_dutySelectSwordList[slot];
        view.Initialize(SwordInfoSprite::Current().SwordStatus);
        m_scrollviewSelectDuty->SetSeperateThumbnailClass(view.Cell());
        // The slot is captured by value, because the loop variable is gone by the time a button is
        // pressed.
        answer(view.SelectButtonObservable(), [this, slot] { openSwordList(slot); });
        answer(view.CloseButtonObservable(), [this, slot] { assign(slot, 0); });
        showSlot(slot);
    }
}

void DutyScene::showSlot(size_t inSlot)
{
    DutySelectSword& view = *m_dutySelectSwordList[inSlot];
    const Shared<SwordBaseData> sword = swordOf(m_selectSwordIdList->at(inSlot));
    // No sword is found for an empty slot. During a shift it shows as nothing; while planning it
    // can be chosen.
    if (!sword)
        return m_isOnDuty ? view.Nothing() : view.Selectable();

    view.SetStatusText(*sword, SlotType(inSlot));
    if (m_isOnDuty)
        view.OnDuty(sword);
    else
        view.Select(sword);
    SwordInfoSprite::Current().SetNewSwordInfo(sword->PartyStatus, view.Cell(), *sword, nullptr, nullptr);
}

// Puts a sword into a slot, or empties the slot when given 0. Dropping m_unchangedPlan makes
// MorvekSceneExit save what is on the screen rather than the preset as it came. The start button
// is checked again each time, since one slot can complete or break a pair.
void DutyScene::assign(size_t inSlot, int inSerialId)
{
    m_selectSwordIdList->at(inSlot) = inSerialId;
    m_unchangedPlan.reset();
    showSlot(inSlot);
    showStartButton();
}

void DutyScene::openSwordList(size_t inSlot)
{
    // Remembered because the answer of the list does not say which slot it is for.
    m_selectSlotId = inSlot;
    // Two neighbouring slots share a duty and thus a title: slots 0 and 1 give title 0, and slot 3
    // gives 3 / 2 = 1, the field. A slot above 5 would read past the three titles.
    m_header->SetSimpleText(SELECT_TITLES[inSlot / 2]);
    m_selectSwordContentGO->SetActive(true);
    m_scrollviewSelectDuty->SetSelectSwordData(SlotType(inSlot), *m_selectSwordIdList);
    m_scrollviewSelectDuty->SetParameterHightlight();
    // The history may keep this action longer than the scene lives, so the reference is tested
    // before use.
    MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self)
            self->closeSwordList();
    });
}

void DutyScene::closeSwordList()
{
    m_selectSwordContentGO->SetActive(false);
    m_header->SetSimpleText(Terms::MAIN_TITLE);
}

// ---- Items.

Task<> DutyScene::chooseItems(CancellationToken inToken)
{
    const Ref<SelectUseItemPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::Duty::SELECT_USE_ITEM, Make<SelectUseItemPopupArguments>(m_items), inToken);
    const std::optional<DutyItemChoice> choice = co_await popup->AnswerAsync(inToken);
    // Closing the popup without an answer keeps the earlier choice.
    m_items = choice.value_or(m_items);
    showItems();
    showStartButton();
}

// What is chosen for the next shift shows as spent already.
void DutyScene::showItems()
{
    // During a shift nothing is subtracted, because startShift has already lowered the stock. With
    // 5 composts and one chosen, the counter shows 5 - 1 = 4; after the start the stock itself is
    // 4, and subtracting again would show 3.
    const std::vector<int> chosen = m_isOnDuty ? std::vector<int>() : m_items.ItemIds();
    for (const auto& [id, icon] : m_itemIconDic)
        icon->SetNumText(UserItemDataManager::GetItemNum(id) - int(std::ranges::count(chosen, id)));
    m_selectedCompostIconGO->SetActive(m_items.UseCompost);
    m_selectedFertilizerIconGO->SetActive(m_items.UseFertilizer);
    m_useItemButtonText->SetText(chosen.empty() ? Terms::MAIN_FERTILIZER_SELECT : Terms::MAIN_FERTILIZER_SELECTING);
    // Between two seasons there is nothing to fertilise.
    const bool isAnythingGrowing = m_dutyApi.season_reward_list.Contains(int(DutyConstants::DutyType::Field));
    m_useItemButton->GetGameObject().SetActive(!m_isOnDuty && isAnythingGrowing);
}

// ---- The shift.

bool DutyScene::isDutyPossible() const
{
    const DutyApiRepository::SerialIds& swords = *m_selectSwordIdList;
    // Each duty takes two swords or none. With 11 and 12 in the first pair and 0 elsewhere the
    // shift can start; with 11 and 0 it cannot. Reading slot + 1 relies on an even number of
    // slots.
    for (size_t slot = 0; slot < swords.size(); slot += 2) {
        if ((swords[slot] == 0) != (swords[slot + 1] == 0))
            return false;
    }
    // Looking at the first field slot is enough, as the loop has already made sure that both field
    // slots are filled or both empty.
    const bool isFertiliserWasted = !m_items.ItemIds().empty() && swords.at(size_t(SlotType::Field1)) == 0;
    // The last comparison refuses a plan in which every slot is 0, which passes the test for
    // pairs.
    return !m_isOnDuty && !isFertiliserWasted && swords != DutyApiRepository::SerialIds();
}

void DutyScene::showStartButton()
{
    m_startButton->SetInteractable(isDutyPossible());
    m_startButtonText->SetText(m_isOnDuty ? Terms::MAIN_IN_PROGRESS : Terms::MAIN_START_DUTY);
}

Task<> DutyScene::confirmAndStart(CancellationToken inToken)
{
    const Ref<ConfirmationPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::Duty::CONFIRMATION, Make<ConfirmationPopupArguments>(m_dutySelectSwordList, m_items),
        inToken);
    // This tests whether there is an answer at all: the popup closes with true on yes, and without
    // an answer otherwise.
    if (!co_await popup->AnswerAsync(inToken))
        co_return;

    const FadeInScope light(inToken);
    // The input lock belongs to startShift and ends with it, so it does not hold during the scroll
    // and the scene that follow.
    const DutyStartApi reply = co_await startShift(inToken);
    co_await ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Duty,
                                             ScrollEffectConstants::SituationType::Start),
        inToken);
    co_await AdvManager::PlayAdv(Make<AdvDutyData>(reply), inToken);
    goTo(MorvekScene::Home);
}

// Ends in the dark.
Task<DutyStartApi> DutyScene::startShift(CancellationToken inToken)
{
    const InputLock lock;
    // The request comes first: if it throws, neither the stock nor the state of the screen has
    // changed, and the player can try again.
    const DutyStartApi reply = co_await DutyApiRepository::Start(*m_selectSwordIdList, m_items.ItemIds(), inToken);
    for (const int itemId : m_items.ItemIds())
        UserItemDataManager::ReduceItemNum(itemId, 1);
    // Must precede the redrawing below, because showSlot, showItems and showStartButton all choose
    // their look by it.
    m_isOnDuty = true;
    m_finishedAt = ParseDateTime(reply.finished_at);
    LocalNotificationManager::Send(LocalNotificationManager::Category::DUTY, DutyConstants::DUTY_COMPLETE_SEC, 0);

    for (size_t slot = 0; slot < m_dutySelectSwordList.size(); ++slot)
        showSlot(slot);
    showItems();
    showStartButton();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken,
                                                  MorvekSceneManager::FADE_SPEED_NORMAL);
    // The screen stays dark on return; confirmAndStart plays the scroll from there and then leaves
    // for home.
    co_return reply;
}

void DutyScene::update()
{
    using namespace std::chrono;
    if (!m_finishedAt)
        return;
    // Whole seconds are rounded down, so 59.9 seconds show as 59, and a finish time already past
    // gives 0 instead of a negative clock. The zero is thus reached when less than one second is
    // left.
    const seconds remaining = std::max(floor<seconds>(*m_finishedAt - ApptimeManager::Instance()->Now()), 0s);
    m_timerText->SetText(TimeSpanExtensions::ToHourClockString(remaining));
    // Clearing the finish time after zero has been written stops the work in later frames and
    // leaves zero on the display. m_isOnDuty stays true, so the screen does not go back to
    // planning by itself.
    if (remaining == 0s)
        m_finishedAt.reset();
}

}
