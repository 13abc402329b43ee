/*
 * Builds the asset requests that the field choosers of events share: the icons of the items in the
 * event field table, and the path of a field's thumbnail.
 */
#include "Scripts/Scenes/Events/QuestTop/Fields/AbstractQuestTopEventField.h"

#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Icons/FieldItemIcons.h"

namespace Morvek {

VIEW(AbstractQuestTopEventField)

void AbstractQuestTopEventField::addItemIcons(std::vector<Asset>& ioAssetList)
{
    FieldItemIcons::SetAssetLoad(ioAssetList, EventFieldMasterTable::GetItemList());
}

std::string AbstractQuestTopEventField::thumbnailPath(std::optional<int> inNumber)
{
    // The number is joined to the name: 3 gives "EventFieldThumbnail3", and none gives the bare
    // name.
    return AssetPathUtil::GetAssetbundleEventMajorPath(
        "EventFieldThumbnail" + (inNumber ? std::to_string(*inNumber) : ""), AssetPathUtil::TypeEnum::png);
}

}
