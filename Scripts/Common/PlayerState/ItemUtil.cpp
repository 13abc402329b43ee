/*
 * Picks the counter word for a reward, by item type first and by id where one type covers several
 * kinds; what matches nothing gets the article counter.
 */
#include "Scripts/Common/PlayerState/ItemUtil.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/EquipmentData.h"
#include "Scripts/Common/PlayerState/ItemData.h"
#include "Scripts/Common/PlayerState/ItemType.h"

namespace Morvek {

const std::string& ItemUtil::getUnit(int inItemType, int inItemId)
{
    namespace Record = LocalizationKeys::SCENE::RECORD;
    if (inItemType == ItemType::SWORD)
        return LocalizationKeys::EVENT::KOBAN::COUNTER_SWORD;
    // Horses share the EQUIP type and are told apart by an id strictly above HORSE_BASE_ID; the
    // base id itself counts as equipment.
    if (inItemType == ItemType::EQUIP)
        return inItemId > EquipmentData::HORSE_BASE_ID ? Record::COUNTER_HORSE : Record::COUNTER_EQUIPMENT;
    const bool isBill = inItemType == ItemType::RESOURCE && inItemId == ItemData::Resources::ID_BILL;
    if (inItemType == ItemType::MONEY || isBill)
        return LocalizationKeys::EVENT::KOBAN::COUNTER_FLAT;
    return LocalizationKeys::EVENT::COMMON::COUNTER_ARTICLE;
}

}
