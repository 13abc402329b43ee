#include "Scripts/Scenes/Home/HomeSceneUtil.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"

namespace Morvek {

std::string HomeSceneUtil::GenerateSwordName(int inSwordId)
{
    const SwordMaster* const sword = inSwordId != 0 ? SwordMasterTable::GetData(inSwordId) : nullptr;
    if (!sword)
        return {};
    const std::string_view mark = sword->IsKiwame() ? Strings::Trim(LocalizationKeys::SWORD::TYPE::ULTIMATE_2) : "";
    return Format("{}{}", sword->Name, mark);
}

}
