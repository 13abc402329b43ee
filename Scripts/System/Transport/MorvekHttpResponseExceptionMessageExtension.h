#pragma once

#include "Scripts/System/Errors/ExceptionMessage.h"

namespace Morvek {

struct MorvekHttpResponse;

class MorvekHttpResponseExceptionMessageExtension {
public:
    // Adds how a transfer ended to a report.
    static ExceptionMessage& AddFromMorvekHttpResponse(ExceptionMessage& ioMessage,
                                                       const MorvekHttpResponse& inResponse);
};

}
