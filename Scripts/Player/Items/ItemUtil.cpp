/*
 * Chooses the localization key of the word that counts a reward, from its type and, where that
 * isn't enough, its id.
 */
#include "Scripts/Player/Items/ItemUtil.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

const std::string& ItemUtil::getUnit(int inItemType, int inItemId)
{
    namespace Record = LocalizationKeys::SCENE::RECORD;
    if (inItemType == ItemType::SWORD)
        return LocalizationKeys::EVENT::KOBAN::COUNTER_SWORD;
    if (inItemType == ItemType::EQUIP)
        return EquipmentData::IsHorse(inItemId) ? Record::COUNTER_HORSE : Record::COUNTER_EQUIPMENT;
    // The type must be checked too, since id 1 is also a consumable. Bills then share the counter
    // of money, while the other resources fall through to the general one.
    const bool isBill = inItemType == ItemType::RESOURCE && inItemId == ItemData::Resources::ID_BILL;
    if (inItemType == ItemType::MONEY || isBill)
        return LocalizationKeys::EVENT::KOBAN::COUNTER_FLAT;
    return LocalizationKeys::EVENT::COMMON::COUNTER_ARTICLE;
}

}
