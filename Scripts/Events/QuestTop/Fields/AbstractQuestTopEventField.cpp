/*
 * Helps the events' field lists with their pictures: it requests a medium icon for each item in
 * the field table and builds the path of a thumbnail.
 */
#include "Scripts/Events/QuestTop/Fields/AbstractQuestTopEventField.h"

#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"

namespace Morvek {

VIEW(AbstractQuestTopEventField)

void AbstractQuestTopEventField::addItemIcons(std::vector<Asset>& ioAssetList)
{
    for (const ItemColumn::Items& items : EventFieldMasterTable::GetItemList()) {
        for (const auto& [type, id] : items)
            CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, id, type, SizeCategory::M);
    }
}

// The number 2 gives EventFieldThumbnail2; without a number the bare name is used, for a picture
// shared by the fields.
std::string AbstractQuestTopEventField::thumbnailPath(std::optional<int> inNumber)
{
    return AssetPathUtil::GetAssetbundleEventMajorPath(
        "EventFieldThumbnail" + (inNumber ? std::to_string(*inNumber) : ""), AssetPathUtil::TypeEnum::png);
}

}
