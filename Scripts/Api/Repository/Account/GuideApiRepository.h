/*
 * Declares two static requests that report guide progress; their Task<> gives completion or
 * failure, but no data.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the guiding fox has shown.
class GuideApiRepository {
public:
    static Task<> Update(int inEventId, int inSituation, int inGuideFlg, CancellationToken inToken);
    static Task<> Record(int inGuideNo, CancellationToken inToken);
};

}
