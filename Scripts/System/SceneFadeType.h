#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class SceneFadeType : int32_t {
    In,           // to transparent
    Out,          // to opaque
    OutToLoading, // to opaque, then the spinner shows
};

// Who shows the loading spinner.
enum class LoadingCallPlace : int32_t { Fade, Request, None };

}
