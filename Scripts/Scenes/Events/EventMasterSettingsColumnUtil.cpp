/*
 * Gives the running event's recovery time only where its price is passes or dice; for other prices
 * the settings aren't read and the text is empty.
 */
#include "Scripts/Scenes/Events/EventMasterSettingsColumnUtil.h"

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

std::string EventMasterSettingsColumnUtil::GetCostRecoveryTime()
{
    const EventTraits::Cost cost = EventConst::RunningTraits().Price;
    const bool isTold = cost == EventTraits::Cost::Passes || cost == EventTraits::Cost::Dice;
    return isTold ? EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumn>().money_recovery_time : "";
}

}
