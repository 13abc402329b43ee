/*
 * Looks up the cost recovery time of the current event, as text, in the settings of its type. The
 * event type is known only at run time but the settings are C++ types, so a switch chooses the
 * template instance.
 */
#include "Scripts/Events/EventMasterSettingsColumnUtil.h"

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

namespace {

// Works for any column type that has a money_recovery_time convertible to a string.
template<class Column>
std::string recoveryTimeIn()
{
    return EventMasterTable::GetSettings<Column>().money_recovery_time;
}

}

std::string EventMasterSettingsColumnUtil::GetCostRecoveryTime()
{
    switch (EventMasterTable::GetEventQuestType()) {
    case EventConst::TREASURE_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnForTreasure>();
    case EventConst::RENTAISEN_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnRentaisen>();
    case EventConst::EDO_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnForEdo>();
    case EventConst::TOSA_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnForTosa>();
    case EventConst::KOIKOI_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnForKoikoi>();
    // The settings type has a different name here from the event constant.
    case EventConst::KOFU_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnForResearchBase>();
    case EventConst::KUNREN_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnForKunren>();
    case EventConst::RAID_TYPE:
        return recoveryTimeIn<EventSettings::SettingsColumnForRaid>();
    default:
        // Other event types give an empty string, which callers must expect before they parse it.
        return {};
    }
}

}
