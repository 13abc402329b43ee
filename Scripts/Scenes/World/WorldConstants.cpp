#include "Scripts/Scenes/World/WorldConstants.h"

#include "Scripts/Common/Localization/Localization.h"
#include "Scripts/Common/PlayerState/TextData.h"
#include "Scripts/Common/System/AssetBundleManager/AssetData.h"

namespace Morvek {

static std::string termOf(const char* inFormat, int inWorldId)
{
    return Localization::GetTerm(Format(inFormat, Format("{:02}", inWorldId)));
}

std::string WorldConstants::MainTitleOf(int inWorldId)
{
    return termOf(LocalizeCustomTerms::World::SERVER_MAIN_TITLE_FORMAT, inWorldId);
}

std::string WorldConstants::SubTitleOf(int inWorldId)
{
    return termOf(LocalizeCustomTerms::World::SERVER_SUB_TITLE_FORMAT, inWorldId);
}

std::string_view WorldConstants::IconOf(int inWorldId)
{
    const auto& icons = AssetData::Scenes::World::WORLD_ICON_DIC;
    return inWorldId >= 1 && inWorldId <= int(icons.size()) ? icons[size_t(inWorldId - 1)] : std::string_view();
}

}
