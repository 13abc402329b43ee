#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the game tells about itself.
class SurveyApiRepository {
public:
    // One number and nine texts.
    static Task<> Collect(int inSurveyValue1, const std::array<std::string, 9>& inOthers, CancellationToken inToken);
    static Task<> Collect(int inSurveyValue1, CancellationToken inToken)
    {
        return Collect(inSurveyValue1, {}, std::move(inToken));
    }
};

}
