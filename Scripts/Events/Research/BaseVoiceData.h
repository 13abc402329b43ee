#pragma once

#include "Engine/Data/JsonValue.h"
#include "Scripts/Records/Rows/RVoice.h"

namespace Morvek {

// A line that an event has a sword say on the map or in a result. Its type is 1 unless the reply names another.
struct BaseVoiceData {
    explicit BaseVoiceData(const RVoice& inVoice)
        : SwordId(inVoice.sword_id), Category(inVoice.category), Type(std::max(inVoice.type, 1))
    {
    }

    int SwordId;
    int Category;
    int Type;
};

}
