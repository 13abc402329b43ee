#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

// What the fox has to say about a screen, as a reply asks for it.
class GuideUtil {
public:
    using Pages = OrderedMap<int, std::vector<std::string>>; // from 0

    // Of a whole reply as a free tree, whose member "guide" it is.
    static bool HasGuideData(const JsonValue& inReply);
    static int GetGuideNo(const JsonValue& inReply);
    static int GetGuideCategory(const JsonValue& inReply);
    static Pages GetGuideMessageDic(const JsonValue& inReply);

    static std::vector<std::string> GetGuideMessages(const Maybe<RGuide>& inGuide);
    // A file's third part, between "_", is the number of its page.
    static Pages GetGuideMessageDic(const Maybe<RGuide>& inGuide);
    static Task<> RecordGuideNumber(RGuide inGuide, CancellationToken inToken); // it was shown
};

}
