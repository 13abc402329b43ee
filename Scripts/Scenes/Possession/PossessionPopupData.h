#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Common/Menu/PossessionPopupArguments.h"
#include "Scripts/Common/Purchase/Goods/ItemPossessionData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

struct PossessionItemData {
    int ItemId;
    int ItemType;
    CategoryType Tab;
    int OrderNum;
    std::string Name;
    std::string Description;
    std::string ExpirationDescription; // empty: it keeps
    bool IsReceive;                    // it can be opened from the list
    ItemPossessionData ItemPossession;
};

// The rows of the list of owned items. Counts come from the player's state, which the reply has brought up to date.
class PossessionPopupData {
public:
    static constexpr std::array RECEIVE_ID_LIST = ItemData::KOBAN_BOXES; // what can be opened from the list

    PossessionPopupData() = default;
    PossessionPopupData(int inBill, const OrderedMap<int, RItem>& inItems,
                        OrderedMap<int, RConsumableEquipment> inEquipment);
    void UpdateUsedItemData(int inBill, const OrderedMap<int, RItem>& inItems);

    std::vector<PossessionItemData> GetCategory(CategoryType inCategory) const;
    int PossessionKobanBoxId() const; // the largest that the player has, or 0

private:
    void addBill(int inCount);
    void addItem(int inItemId, std::optional<CategoryType> inTab = {});

    OrderedMap<int, RConsumableEquipment> m_equipment; // amulets that swords wear
    std::vector<PossessionItemData> m_rows;
};

}
