#include "Scripts/Scenes/World/WorldConstants.h"

#include "Scripts/Common/Localization/Localization.h"
#include "Scripts/Common/System/AssetBundleManager/AssetData.h"

namespace Morvek {

std::string WorldConstants::MainTitleOf(int inWorldId)
{
    return Localization::GetTerm(Format("SCENE-WORLD-WORLD_MAIN_TITLE_{:02}", inWorldId));
}

std::string WorldConstants::SubTitleOf(int inWorldId)
{
    return Localization::GetTerm(Format("SCENE-WORLD-WORLD_SUB_TITLE_{:02}", inWorldId));
}

std::string_view WorldConstants::IconOf(int inWorldId)
{
    const auto& icons = AssetData::Scenes::World::WORLD_ICON_DIC;
    return inWorldId >= 1 && inWorldId <= int(icons.size()) ? icons[size_t(inWorldId - 1)] : std::string_view();
}

}
