/*
 * Runs the scrolling lists of goods and their selection. The concrete panel gives the entries for
 * the open tab; showEntries() keeps them, sizes the list and selects the first row allowed;
 * select() redraws the rows and tells the model. The refresh handler fills each row from m_entries
 * by its index, so m_entries, the item count and m_selectedIndex have to change together.
 */
#include "Scripts/Scenes/Exchange/Contents/ExchangeGoodsList.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Purchase/Goods/ItemPossessionContent.h"
#include "Scripts/Common/Purchase/Goods/ItemPossessionData.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Records/Trade/ShopApi.h"
#include "Scripts/Scenes/Furniture/FurnitureContent.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(ExchangeGoodsRow, m_selectButton, m_selectedFrameGO, m_seal)
VIEW(ExchangeUsefulToolScrollViewItem, m_nameText, m_descriptionText, m_iconImage, m_itemPossessionContent)
VIEW(ExchangeFurnitureScrollViewItem, m_furnitureContentView, m_unselectableGO)
VIEW(ExchangeGoodsScrollView)
VIEW(ExchangeGoodsList, m_scrollView)
VIEW(ExchangeUsefulTool)
VIEW(ExchangeFurniture)

namespace {

constexpr auto HIGH = AsyncTaskController::TaskPriority::High;

// Three ways to count what the player has: equipment with a third value of 0, resources as a list
// of shop goods, and the rest by type and id.
ItemPossessionData possessionOf(int inItemType, int inItemId)
{
    if (inItemType == ItemType::EQUIP)
        return {inItemType, inItemId, 0};
    if (inItemType != ItemType::RESOURCE)
        return {inItemType, inItemId};
    ControllerShop::RGoods resource; // counted as the shop counts it
    resource.item_type = inItemType;
    resource.item_id = inItemId;
    return ItemPossessionData(std::vector {resource}, {});
}

}

const Observable<Unit>& ExchangeGoodsRow::OnClickedObservable() const { return m_selectButton->Clicked(); }

void ExchangeUsefulToolScrollViewItem::Set(const ExchangeSceneModel::Entry& inEntry,
                                           AsyncSpriteLoadController& ioLoader)
{
    const std::string icon =
        CommonItemManager::GetIconSpriteAssetPath(inEntry.item_id, inEntry.item_type, SizeCategory::L);
    m_iconImage->Set(ioLoader.Load(icon, HIGH), AsyncImage::WaitDisplayType::Gray);
    m_nameText->SetText(inEntry.name);
    m_descriptionText->SetText(inEntry.description);
    m_itemPossessionContent->Set(possessionOf(inEntry.item_type, inEntry.item_id));
}

void ExchangeFurnitureScrollViewItem::Set(const ExchangeSceneModel::Entry& inEntry, AsyncSpriteLoadController& ioLoader)
{
    m_unselectableGO->SetActive(!inEntry.is_possible_exchange);
    const FurnitureMaster* const row = FurnitureMasterTable::GetData(inEntry.item_id);
    // A row serves changing entries; without Clear() it would keep the room it showed before.
    if (!row) {
        m_furnitureContentView->Clear();
        return;
    }
    FurnitureItemData room(*row);
    // The entry's name replaces that of the master row, in this copy only.
    room.Name = inEntry.name;
    m_furnitureContentView->Set(room, ioLoader.Load(AssetPathUtil::GetFurnitureImagePath(inEntry.item_id), HIGH));
}

Task<> ExchangeGoodsList::onFirstActive(CancellationToken)
{
    m_spriteLoader.Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    // Both handlers come before InitializeScrollview(), so that no row is made without them.
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Ref<ExchangeGoodsRow>& row) {
        answer(row->OnClickedObservable(), [this, row] {
            // The index is read at the click, not when the row was made, since the row moves from
            // entry to entry.
            if (isSelectable(m_entries.at(row->ItemIndex())))
                select(row->ItemIndex());
        });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), [this](const Ref<ExchangeGoodsRow>& row) {
        const Entry& entry = m_entries.at(row->ItemIndex());
        row->Set(entry, m_spriteLoader);
        row->SetSelected(row->ItemIndex() == m_selectedIndex);
        row->Seal().UpdateView(sceneModel().SelectedLeftTab, entry.requirement_item_num);
    });
    m_scrollView->InitializeScrollview();
    return {};
}

void ExchangeGoodsList::ChangeLeftTab()
{
    showEntries();
    // A new tab starts at the top; showEntries() alone doesn't ask for that.
    m_scrollView->SetNormalizedPosition({0, 1});
}

void ExchangeGoodsList::GoToItem(int inItemId)
{
    if (inItemId == 0)
        return;
    const auto entry = std::ranges::find(m_entries, inItemId, &Entry::item_id);
    // An entry found third goes to slot 2; an unknown id goes to slot 0.
    m_scrollView->GoToSlot(entry == m_entries.end() ? 0 : int(entry - m_entries.begin()));
}

void ExchangeGoodsList::showEntries()
{
    m_entries = entries();
    m_scrollView->SetItemCount(int(m_entries.size()));
    // If the first two rooms are taken and the third is free, index 2 is selected; if none is
    // free, nothing is.
    const auto first = std::ranges::find_if(m_entries, [this](const Entry& entry) { return isSelectable(entry); });
    select(first == m_entries.end() ? ExchangeSceneModel::UNSELECTED_INDEX : int(first - m_entries.begin()));
}

void ExchangeGoodsList::select(int inIndex)
{
    m_selectedIndex = inIndex;
    // Comes after m_selectedIndex is set, so that the refresh handler moves the frame.
    m_scrollView->UpdateScrollview();
    // The model is told the contents_id and not the place in the list. The check for below 0 also
    // keeps the unselected index away from m_entries.
    sceneModel().SelectItem(inIndex < 0 ? ExchangeSceneModel::UNSELECTED_INDEX : m_entries[inIndex].contents_id);
}

std::vector<ExchangeSceneModel::Entry> ExchangeUsefulTool::entries() const
{
    return sceneModel().Entries(sceneModel().SelectedLeftTab, TopTabType::UsefulTool);
}

std::vector<ExchangeSceneModel::Entry> ExchangeFurniture::entries() const
{
    std::vector<Entry> rooms = sceneModel().Entries(sceneModel().SelectedLeftTab, TopTabType::Furniture);
    // Rooms exchanged here are closed whatever the model still says; &= never opens one that it
    // has closed.
    for (Entry& room : rooms)
        room.is_possible_exchange &= !m_exchangedFurnitureIds.contains(room.item_id);
    return rooms;
}

void ExchangeFurniture::NotifyActiveTabItemExchange(const Entry& inEntry)
{
    m_exchangedFurnitureIds.insert(inEntry.item_id);
    // The room just taken can no longer be selected, so the selection moves to the first free one.
    showEntries();
}

}
