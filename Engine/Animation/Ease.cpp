/*
 * Turns the part of the time that has passed into the part of a change to show. Eased settles both
 * ends and the two plain eases itself, then splits the ease's number into a family and a
 * direction. Each family has only its "in" form in easeIn, and the other two directions are
 * mirrored from that.
 */
#include "Engine/Animation/Ease.h"

namespace Engine {

namespace {

constexpr float PI = std::numbers::pi_v<float>;
constexpr float OVERSHOOT = 1.70158f;

float bounceOut(float t)
{
    constexpr float STRENGTH = 7.5625f;
    constexpr float WIDTH = 2.75f;
    if (t < 1 / WIDTH)
        return STRENGTH * t * t;
    if (t < 2 / WIDTH)
        return STRENGTH * (t - 1.5f / WIDTH) * (t - 1.5f / WIDTH) + 0.75f;
    if (t < 2.5f / WIDTH)
        return STRENGTH * (t - 2.25f / WIDTH) * (t - 2.25f / WIDTH) + 0.9375f;
    return STRENGTH * (t - 2.625f / WIDTH) * (t - 2.625f / WIDTH) + 0.984375f;
}

// The ten families, as they begin. "Out" is the same backwards, "in-out" one half of each.
float easeIn(int inFamily, float t)
{
    switch (inFamily) {
    case 0:
        return 1 - std::cos(t * PI / 2);
    case 1:
        return t * t;
    case 2:
        return t * t * t;
    case 3:
        return t * t * t * t;
    case 4:
        return t * t * t * t * t;
    case 5:
        return std::pow(2.f, 10 * (t - 1));
    case 6:
        return 1 - std::sqrt(1 - t * t);
    case 7:
        return -std::pow(2.f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * PI / 0.3f);
    case 8:
        return t * t * ((OVERSHOOT + 1) * t - OVERSHOOT);
    default:
        return 1 - bounceOut(1 - t);
    }
}

}

float Eased(Ease inEase, float inTime)
{
    // The ends are fixed here because not every formula meets them: case 5 gives 2^-10 at 0.
    if (inTime <= 0)
        return 0;
    if (inTime >= 1)
        return 1;
    if (inEase == Ease::Linear)
        return inTime;
    if (inEase == Ease::Hold)
        return 0;
    // Relies on the enum's order, three to a family after Linear: InOutCubic is 9, so index 8,
    // family 2, remainder 2.
    const int index = int(inEase) - 1;
    const int family = index / 3;
    switch (index % 3) {
    case 0:
        return easeIn(family, inTime);
    case 1:
        return 1 - easeIn(family, 1 - inTime);
    default:
        return inTime < 0.5f ? easeIn(family, inTime * 2) / 2 : 1 - easeIn(family, 2 - inTime * 2) / 2;
    }
}

}
