/*
 * Joins a player's count of a consumable with the fixed data in its master row. The getters all go
 * through column(), which looks the row up by ItemId on each call, so nothing from the tables is
 * stored in the object. Only the count is changed here.
 */
#include "Scripts/Player/Items/UserItemData.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"

namespace Morvek {

// Takes a pointer to a member of the row, so one function serves columns of any type. Without a
// row it returns T(), which is 0 for a number and empty for a text.
template<class T>
static T column(const UserItemData& inItem, T ConsumableMaster::* inColumn)
{
    const ConsumableMaster* const master = inItem.Master();
    return master ? master->*inColumn : T();
}

const ConsumableMaster* UserItemData::Master() const
{
    return ItemData::IsInvalidId(ItemId) ? nullptr : ConsumableMasterTable::GetData(ItemId);
}

std::string UserItemData::ItemName() const { return std::string(column(*this, &ConsumableMaster::Name)); }
std::string UserItemData::Description() const { return std::string(column(*this, &ConsumableMaster::Description)); }
std::string UserItemData::ShortDescription() const
{
    return std::string(column(*this, &ConsumableMaster::ShortDescription));
}
std::string UserItemData::LimitDescription() const
{
    return std::string(column(*this, &ConsumableMaster::LimitDescription));
}
int UserItemData::ItemType() const { return column(*this, &ConsumableMaster::Type); }
int UserItemData::LimitNum() const { return column(*this, &ConsumableMaster::LimitNum); }
int UserItemData::Value() const { return column(*this, &ConsumableMaster::Value); }
int UserItemData::EffectRange() const { return column(*this, &ConsumableMaster::EffectRange); }
int UserItemData::EffectType() const { return column(*this, &ConsumableMaster::EffectType); }
int UserItemData::Unit() const { return column(*this, &ConsumableMaster::Unit); }
int UserItemData::Category() const { return column(*this, &ConsumableMaster::Category); }
int UserItemData::OrderNum() const { return column(*this, &ConsumableMaster::OrderNum); }

// ItemId stays as it was, so the caller must have constructed the item with the right one.
void UserItemData::SetParams(const JsonValue& inItem) { Num = inItem["num"].Int(); }

void UserItemData::AddNum(int inNum)
{
    const ConsumableMaster* const master = Master();
    // With a limit of 99, adding 10 to 95 gives 99. An item without a row has no limit.
    Num = std::min(Num + inNum, master ? master->LimitNum : std::numeric_limits<int>::max());
}

}
