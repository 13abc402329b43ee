/*
 * Lays out a room's boxes on pages, passes on taps and page turns, and plays the opening of the
 * selected boxes. The assets named by SetBundleLoad and the model given to Initialize must be
 * there before SetupScrollForRoom builds the pages. Taps are written to the shared model, and both
 * the opening and the marking read the selection back from it, so ReleaseSelection belongs after
 * them. A box's place in m_boxes is its index in the room, across all pages.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureBoxScroll.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollSnap.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Pages/PageIndicator.h"

namespace Morvek {

VIEW(EdoTreasureBoxScroll, m_scrollSnap, m_pageIndicator, m_nextButton, m_prevButton, m_boxPrefab)

namespace {

constexpr int PAGE_FEED_SOUND = 4;
constexpr Color REWARD_TEXT_COLOR {1, 0.98f, 0.94f, 1}; // a text takes pure white for its usual ink

EdoTreasureBoxOpenArgs openArgsOf(const TreasureboxOpenApi::RGetReward& inReward)
{
    std::string title = inReward.item_type == ItemType::MONEY
        ? LocalizationKeys::COMMON::RESOURCE::KOBAN.Text()
        : CommonItemManager::GetItemName(inReward.item_id, inReward.item_type);
    // The amount is added from two pieces upwards.
    if (inReward.item_num > 1)
        title += Format(LocalizationKeys::COMMON::TEXT::AMOUNT, inReward.item_num);
    return {.ItemId = inReward.item_id,
            .IsNewSword = inReward.is_new_sword,
            .TextColor = REWARD_TEXT_COLOR,
            .IsItem = inReward.item_type != ItemType::SWORD,
            .IconImage =
                CommonItemManager::Instance()->GetItemSprite(inReward.item_id, inReward.item_type, SizeCategory::L),
            .IconTitle = std::move(title),
            .Rarity = RarityType(inReward.rarity),
            .IsInGiftBox = inReward.is_reserve};
}

}

void EdoTreasureBoxScroll::SetBundleLoad(std::vector<Asset>& ioAssetList)
{
    const auto view = [](const char* name) {
        return AssetPathUtil::GetAssetbundleEventCommonPath(Format("Edo/Box/ViewPager/{}", name),
                                                            AssetPathUtil::TypeEnum::prefab);
    };
    constexpr auto MP3 = AssetPathUtil::TypeEnum::mp3;
    ioAssetList.emplace_back(view("EdoTreasureBoxPage"), m_boxPagePrefab);
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(PAGE_FEED_SOUND, true), m_pageFeedSeClip);
    ioAssetList.emplace_back(view("EdoTreasureBoxOpenItemEffect"), m_effects.itemPrefab);
    ioAssetList.emplace_back(view("EdoTreasureBoxOpenSwordEffect"), m_effects.swordPrefab);
    ioAssetList.emplace_back(AssetPathUtil::GetSEPathName("Event/Edo/openBoxItemSound", MP3), m_effects.itemSound);
    ioAssetList.emplace_back(AssetPathUtil::GetSEPathName("Event/Edo/openBoxKeySound", MP3), m_effects.keySound);
}

// The buttons and the indicator merely ask for a panel. The page itself changes in
// onPanelSelected, so every way of turning it ends in the same place.
void EdoTreasureBoxScroll::Initialize(Shared<TradeEdoModel> inModel)
{
    m_model = std::move(inModel);
    answer(m_nextButton, [this] { m_scrollSnap->GoToNextPanel(); });
    answer(m_prevButton, [this] { m_scrollSnap->GoToPreviousPanel(); });
    answer(m_pageIndicator->OnSelectedObservable(), [this](int page) { m_scrollSnap->GoToPanel(page); });
    answer(m_scrollSnap->Selected(), &EdoTreasureBoxScroll::onPanelSelected);
}

void EdoTreasureBoxScroll::SetupScrollForRoom()
{
    // Emptied first, because addPage takes the next box's index from the size of this list.
    m_boxes.clear();
    while (m_scrollSnap->PanelCount() > 0)
        m_scrollSnap->RemovePanel(m_scrollSnap->PanelCount() - 1);
    const TradeEdoModel::RoomData& room = m_model->SelectedRoomData();
    // Each new panel adds up to a page of boxes until all have one: 40 boxes give pages of 15, 15
    // and 10. A room without boxes gets no page.
    while (m_boxes.size() < room.IsBoxOpened.size())
        m_scrollSnap->AddPanel([this](GameObject& parent) { addPage(parent); });

    // Set before the jump below, so that onPanelSelected finds the page unchanged and plays no
    // sound.
    m_page = TradeEdoModel::GetPlayerPrefsBoxPage(room.Id);
    // The stored page may not exist in this room; the first one then replaces it in the
    // preferences too.
    if (m_page < 0 || m_page >= m_scrollSnap->PanelCount()) {
        m_page = 0;
        TradeEdoModel::SetPlayerPrefsBoxPage(room.Id, 0);
    }
    m_pageIndicator->SetPageCount(m_scrollSnap->PanelCount());
    m_scrollSnap->JumpToPanel(m_page);
}

void EdoTreasureBoxScroll::addPage(GameObject& inParent)
{
    GameObject& page = Clone(*m_boxPagePrefab, &inParent);
    const std::vector<bool>& isOpened = m_model->SelectedRoomData().IsBoxOpened;
    // With 40 boxes the third page starts at 30 and ends before 40, not 45.
    const int first = int(m_boxes.size()), end = std::min(first + BOXES_PER_PAGE, int(isOpened.size()));
    for (int index = first; index < end; ++index) {
        auto& box = *Clone(*m_boxPrefab, &page).GetComponent<EdoTreasureBoxScrollItem>();
        box.GetGameObject().SetName(Format("Box{0}", index));
        box.Initialize(index, isOpened[index], m_model->Keys.KeyCost);
        // The model is updated before the signal goes out, so listeners already see the new
        // selection.
        box.OnBoxToggleClickedObservable().Subscribe(box, [this, index](bool isOn) {
            m_model->ToggleBoxSelected(index, isOn);
            m_boxClickedSubject.Send({});
        });
        m_boxes.emplace_back(&box);
    }
}

void EdoTreasureBoxScroll::onPanelSelected(int inPage)
{
    // The exchange yields the page shown until now, so selecting the same page again stays silent.
    if (std::exchange(m_page, inPage) != inPage)
        MorvekSoundManager::PlaySe(m_pageFeedSeClip);
    m_pageIndicator->SwitchActivePage(inPage);
    // Sent after m_page has changed, so that ClosedBoxesOfPage answers for the new page.
    m_pageChangedSubject.Send({});
    // One lock serves however many pages are passed before the scrolling ends; update lets go of
    // it.
    if (!m_scrollInputLock)
        m_scrollInputLock = std::make_unique<InputLock>(std::source_location::current());
}

void EdoTreasureBoxScroll::update()
{
    if (!m_scrollSnap->IsScrolling())
        m_scrollInputLock.reset();
}

std::vector<int> EdoTreasureBoxScroll::ClosedBoxesOfPage() const
{
    std::vector<int> indices;
    for (const Ref<EdoTreasureBoxScrollItem>& box : m_boxes) {
        // Integer division gives the page: box 31 is on page 2, the third.
        if (box->BoxIndex() / BOXES_PER_PAGE == m_page && !box->IsOpened())
            indices.push_back(box->BoxIndex());
    }
    return indices;
}

void EdoTreasureBoxScroll::SetBoxesInteractable(bool inCanSelect)
{
    for (const Ref<EdoTreasureBoxScrollItem>& box : m_boxes) {
        // Selected boxes are passed over and keep the state they have. An opened box stays off
        // even when the others are switched on.
        if (!m_model->SelectedBoxInIndices().contains(box->BoxIndex()))
            box->SetToggleInteractable(inCanSelect && !box->IsOpened());
    }
}

// The arrows also depend on the page: of three pages, the first has no previous and the last no
// next. Turning a page does not refresh them here, so this has to be called again afterwards.
void EdoTreasureBoxScroll::SetScrollLock(bool inIsLocked)
{
    m_scrollSnap->SetLocked(inIsLocked);
    m_prevButton->GetGameObject().SetActive(!inIsLocked && m_page > 0);
    m_nextButton->GetGameObject().SetActive(!inIsLocked && m_page < m_scrollSnap->PanelCount() - 1);
}

// Goes through all the boxes rather than the model's selection, which a toggle's change may alter
// during the loop. Clearing the model last leaves it empty whatever the toggles have reported.
void EdoTreasureBoxScroll::ReleaseSelection()
{
    for (const Ref<EdoTreasureBoxScrollItem>& box : m_boxes)
        box->ReleaseToggleIsOn();
    m_model->ClearSelectedBoxes();
}

Task<> EdoTreasureBoxScroll::StartTreasureBoxOpenAnimation(std::vector<TreasureboxOpenApi::RGetReward> inRewards,
                                                           CancellationToken inToken)
{
    // A copy, so that the loop does not depend on the model across the waits. The set is in
    // ascending order, and the rewards must be too: with boxes 3 and 17 selected, the first reward
    // goes to 3 and the second to 17. Too few rewards make at() throw.
    const std::set<int> indices = m_model->SelectedBoxInIndices();
    size_t next = 0;
    for (const int index : indices)
        co_await m_boxes.at(index)->OpenAnimation(openArgsOf(inRewards.at(next++)), m_effects, inToken);
    TradeEdoModel::SetPlayerPrefsBoxPage(m_model->SelectedRoomData().Id, m_page);
}

// Swaps the rewards left in sight for the plain opened state. The selection must still be there,
// or no box is marked.
void EdoTreasureBoxScroll::MarkSelectedBoxesOpened()
{
    for (const int index : m_model->SelectedBoxInIndices())
        m_boxes.at(index)->SetOpened(true);
}

}
