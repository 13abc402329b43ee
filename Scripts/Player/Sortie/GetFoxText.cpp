/*
 * Checks whether a map's first message has a type that counts, and derives the folder of its text
 * from the name of its first file.
 */
#include "Scripts/Player/Sortie/GetFoxText.h"

namespace Morvek {

VIEW(GetFoxText, EventEP)

bool GetFoxText::InfoCheck(const std::vector<QuestMapInfo>& inInfo)
{
    return !inInfo.empty() && (inInfo[0].type == "1" || inInfo[0].type == "2");
}

bool GetFoxText::EventInfoCheck(const std::vector<RInfoForSituation>& inInfo)
{
    return !inInfo.empty() && inInfo[0].type == 1;
}

std::vector<std::string> GetFoxText::ReturnFileName(const std::vector<QuestMapInfo>& inInfo)
{
    // at() throws when there is no message, so InfoCheck has to come first.
    return inInfo.at(0).file_name;
}

std::vector<std::string> GetFoxText::ReturnEventFileName(const std::vector<RInfoForSituation>& inInfo)
{
    return inInfo.at(0).file_name;
}

std::string GetFoxText::ReturnFolderPath(const std::vector<QuestMapInfo>& inInfo) const
{
    return CheckFolderPath(inInfo.at(0).file_name.at(0));
}

std::string GetFoxText::ReturnEventFolderPath(const std::vector<RInfoForSituation>& inInfo) const
{
    return CheckFolderPath(inInfo.at(0).file_name.at(0));
}

std::string GetFoxText::CheckFolderPath(std::string_view inFileName) const
{
    // Has to precede the wider "ep_" test: cut at its last underscore, a plain "ep_6_4" would give
    // "swr_ep_6".
    if (inFileName.contains("ep_6_4"))
        return EP_6_4;
    // The last underscore and what follows it are dropped: "ep_1_2_3" lies in "swr_ep_1_2".
    if (inFileName.contains("ep_"))
        return Format("swr_{}", inFileName.substr(0, inFileName.rfind('_')));
    return inFileName.contains("ev_") ? EventEP : "";
}

}
