/*
 * Builds the sorted rows of owned items and picks them by tab. The constructor keeps the worn
 * equipment and leaves the rest to UpdateUsedItemData, which rebuilds all rows and so also serves
 * after an item is used. Except for the bill, names and categories come from UserItemDataManager
 * and not from the reply, so that state has to be current first. The remaining public methods only
 * read the finished rows.
 */
#include "Scripts/Scenes/Possession/PossessionPopupData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Trade/ItemDescriptionMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"

namespace Morvek {

namespace {

// Numbers without a case, such as 4, go to Other, so their items still show up under a tab.
CategoryType gatCategoryType(int inItemCategory)
{
    switch (inItemCategory) {
    case 2:
        return CategoryType::Bill;
    case 3:
        return CategoryType::Supply;
    case 6:
        return CategoryType::Walk;
    case 7:
        return CategoryType::Incident;
    case 8:
        return CategoryType::Event;
    default:
        return CategoryType::Other;
    }
}

}

PossessionPopupData::PossessionPopupData(int inBill, const OrderedMap<int, RItem>& inItems,
                                         OrderedMap<int, RConsumableEquipment> inEquipment)
    : m_equipment(std::move(inEquipment))
{
    // The initializer list has already filled m_equipment, which the amulet check in this call
    // reads.
    UpdateUsedItemData(inBill, inItems);
}

void PossessionPopupData::UpdateUsedItemData(int inBill, const OrderedMap<int, RItem>& inItems)
{
    m_rows.clear();
    addBill(inBill);
    // Amulets go by their fixed ids because one that swords wear counts as owned even with none in
    // stock: 2 worn and 0 left still give a row. The loop over the reply skips them, or they would
    // be listed twice.
    for (const int id : ItemData::AMULETS) {
        const RConsumableEquipment* const worn = m_equipment.Find(id);
        if ((worn && worn->num > 0) || UserItemDataManager::CheckHasItem(id))
            addItem(id, CategoryType::Other);
    }
    for (const auto& [key, item] : inItems) {
        if (item.num != 0 && !ItemData::IsAmulet(item.consumable_id))
            addItem(item.consumable_id);
    }
    // Sorted by OrderNum, then by tab. Rows equal in both stay as they were added: bill, amulets,
    // other items.
    std::ranges::stable_sort(m_rows, {},
                             [](const PossessionItemData& row) { return std::pair(row.OrderNum, row.Tab); });
}

void PossessionPopupData::addBill(int inCount)
{
    const ItemDescriptionMaster* const row =
        ItemDescriptionMasterTable::GetByItemTypeAndId(ItemType::RESOURCE, ItemData::Resources::ID_BILL);
    // Without its master row the bill is left out. A count of 0 doesn't remove it, unlike the
    // items of the reply.
    if (!row)
        return;
    m_rows.push_back({.ItemId = ItemData::Resources::ID_BILL,
                      .ItemType = ItemType::RESOURCE,
                      .Tab = CategoryType::Bill,
                      .OrderNum = row->OrderNum,
                      .Name = LocalizationKeys::COMMON::RESOURCE::REQUEST_BILL,
                      .Description = std::string(row->Description),
                      .IsReceive = false,
                      .ItemPossession = {ItemType::RESOURCE, ItemData::Resources::ID_BILL, inCount}});
}

void PossessionPopupData::addItem(int inItemId, std::optional<CategoryType> inTab)
{
    const UserItemData item = UserItemDataManager::GetItem(inItemId);
    m_rows.push_back({.ItemId = inItemId,
                      .ItemType = ItemType::CONSUMABLES,
                      .Tab = inTab.value_or(gatCategoryType(item.Category())),
                      .OrderNum = item.OrderNum(),
                      .Name = item.ItemName(),
                      .Description = item.Description(),
                      .ExpirationDescription = item.LimitDescription(),
                      .IsReceive = Contains(RECEIVE_ID_LIST, inItemId),
                      .ItemPossession = {item, m_equipment}});
}

std::vector<PossessionItemData> PossessionPopupData::GetCategory(CategoryType inCategory) const
{
    // Copies in sorted order, which stay valid when UpdateUsedItemData clears m_rows. A tab
    // without items gives an empty vector.
    std::vector<PossessionItemData> rows;
    std::ranges::copy_if(m_rows, std::back_inserter(rows), [inCategory](const PossessionItemData& row) {
        return inCategory == CategoryType::All || row.Tab == inCategory;
    });
    return rows;
}

int PossessionPopupData::PossessionKobanBoxId() const
{
    // Compares ids, not contents: of boxes 31 and 33 it returns 33.
    int largest = 0;
    for (const PossessionItemData& row : m_rows)
        largest = std::max(largest, row.IsReceive ? row.ItemId : 0);
    return largest;
}

}
