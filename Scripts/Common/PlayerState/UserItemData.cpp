#include "Scripts/Common/PlayerState/UserItemData.h"

#include "Scripts/Common/PlayerState/ItemData.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"

namespace Morvek {

UserItemData::UserItemData(int inItemId)
    : m_master(ItemData::IsInvalidId(inItemId) ? nullptr : ConsumableMasterTable::GetData(inItemId))
{
}

void UserItemData::AddNum(int inNum) { Num = std::min(Num + inNum, m_master->LimitNum); }

}
