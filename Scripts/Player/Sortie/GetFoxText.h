#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Sortie/QuestMapInfo.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

// Where the texts lie that the messages of a map name. Only the first message counts.
class GetFoxText final : public Component {
    COMPONENT(GetFoxText, Component)
public:
    static constexpr const char* EP_6_4 = "swr_ep_6_4";

    static bool InfoCheck(const std::vector<QuestMapInfo>& inInfo); // there is something to say
    static bool EventInfoCheck(const std::vector<RInfoForSituation>& inInfo);
    static std::vector<std::string> ReturnFileName(const std::vector<QuestMapInfo>& inInfo);
    static std::vector<std::string> ReturnEventFileName(const std::vector<RInfoForSituation>& inInfo);
    std::string ReturnFolderPath(const std::vector<QuestMapInfo>& inInfo) const;
    std::string ReturnEventFolderPath(const std::vector<RInfoForSituation>& inInfo) const;
    std::string CheckFolderPath(std::string_view inFileName) const;

    std::string EventEP = "EventFox"; // the folder of events
};

}
