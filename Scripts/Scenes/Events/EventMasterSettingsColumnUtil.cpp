#include "Scripts/Scenes/Events/EventMasterSettingsColumnUtil.h"

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

std::string EventMasterSettingsColumnUtil::GetCostRecoveryTime()
{
    const int type = EventMasterTable::GetEventQuestType();
    const bool isTold =
        EventConst::IsTegataEvent(type) || type == EventConst::TOSA_TYPE || type == EventConst::KOFU_TYPE;
    return isTold ? EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumn>().money_recovery_time : "";
}

}
