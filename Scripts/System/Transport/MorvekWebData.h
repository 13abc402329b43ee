#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Times that all transfers share, in seconds.
struct MorvekWebData {
    static constexpr double WARNING_TIMEOUT = 30; // until a slow download is mentioned
    static constexpr double DEFAULT_TIMEOUT = 60;
    static constexpr double FILE_CHECK_TIMEOUT = 5;
    static constexpr double PICTURE_TIMEOUT = 10; // without a byte; the screen then opens without that banner or icon
    static constexpr double RETRIABLE_TIME = 5 * DEFAULT_TIMEOUT;
    // The message of a transfer that took too long, whatever carried it.
    static constexpr const char* REQUEST_ERROR_TIMEOUT = "Request timeout";
};

}
