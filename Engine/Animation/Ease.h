#pragma once

#include "Engine/Core/Enum.h"

namespace Engine {

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    Hold, // stays at the start until the very end
};

template<>
inline constexpr const char* ENUM_TEXT<Ease> =
    "linear, in-sine, out-sine, in-out-sine, in-quad, out-quad, in-out-quad, in-cubic, out-cubic, in-out-cubic, "
    "in-quart, out-quart, in-out-quart, in-quint, out-quint, in-out-quint, in-expo, out-expo, in-out-expo, in-circ, "
    "out-circ, in-out-circ, in-elastic, out-elastic, in-out-elastic, in-back, out-back, in-out-back, in-bounce, "
    "out-bounce, in-out-bounce, hold";

// How far a change has come when this part (0 to 1) of its time is over. 0 at 0 and 1 at 1 for every ease.
float Eased(Ease inEase, float inTime);

}
