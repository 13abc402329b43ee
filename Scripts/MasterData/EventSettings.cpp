/*
 * Turns the raid's progress names, kept by plain number, into names by DefenseLineStatus.
 */
#include "Scripts/MasterData/EventSettings.h"

namespace Morvek {

std::map<DefenseLineStatus, std::string> EventSettings::SettingsColumnForRaid::ProgressStatus() const
{
    std::map<DefenseLineStatus, std::string> names;
    // Keys follow the enumerators' order: 2 is Balanced.
    for (const auto& [status, name] : progress_status)
        names.emplace(DefenseLineStatus(status), name);
    return names;
}

}
