#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Api/Repository/Records/RGuide.h"

namespace Morvek {

// What the fox has to say about a screen, as a reply asks for it.
class GuideUtil {
public:
    using Pages = OrderedMap<int, std::vector<std::string>>; // from 0

    static std::vector<std::string> GetGuideMessages(const Maybe<RGuide>& inGuide);
    // A file's third part, between "_", is the number of its page.
    static Pages GetGuideMessageDic(const Maybe<RGuide>& inGuide);
    static Task<> RecordGuideNumber(RGuide inGuide, CancellationToken inToken); // it was shown
};

// Where the texts lie that the messages of a map name.
class GetFoxText {
public:
    static constexpr const char* EP_6_4 = "swr_ep_6_4";
    static constexpr const char* EventEP = "EventFox";

    static bool InfoCheck(const std::vector<RInfoForSituation>& inInfo); // there is something to say
    static std::vector<std::string> ReturnFileName(const std::vector<RInfoForSituation>& inInfo);
    static std::string ReturnFolderPath(const std::vector<RInfoForSituation>& inInfo);
    static std::string CheckFolderPath(std::string_view inFileName);
};

}
