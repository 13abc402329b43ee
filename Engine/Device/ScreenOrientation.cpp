#include "Engine/Device/ScreenOrientation.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Screen.h"

namespace Engine {

namespace {

struct Sides {
    Side current = Side::LandscapeLeft;
    std::vector<Side> followed;
    Vec4 cutOff; // as the safe area was last worked out from it
};
Static<Sides> s_sides;

// Left, bottom, right and top of the upright phone follow the screen round.
Rect safeArea(Vec4 inCutOff)
{
    static constexpr std::array QUARTER_TURNS {0, 2, 3, 1}; // by side
    const std::array sides {inCutOff.x, inCutOff.y, inCutOff.z, inCutOff.w};
    const int turns = QUARTER_TURNS[size_t(s_sides->current) - 1];
    const auto cutAt = [&](int edge) { return sides[size_t(edge + turns) % 4]; };
    return Rect::Between({cutAt(0), cutAt(1)}, Screen::Size() - Vec2 {cutAt(2), cutAt(3)});
}

void turnTo(Side inSide)
{
    s_sides->current = inSide;
    Screen::Rotate(inSide == Side::Portrait || inSide == Side::PortraitUpsideDown);
    Screen::SetSafeArea(safeArea(s_sides->cutOff));
}

// Held flat or in an unknown way, the phone leaves the screen as it is.
void followPhone()
{
    const Vec4 cutOff = Phone::Current().cutOff;
    if (cutOff != s_sides->cutOff)
        Screen::SetSafeArea(safeArea(s_sides->cutOff = cutOff));
    const auto held = Side(Phone::Current().orientation);
    if (held != s_sides->current && Contains(s_sides->followed, held))
        turnTo(held);
}
[[maybe_unused]] const bool s_followsPhone = FrameLoop::AddSystem(FrameLoop::Step::Input, followPhone);

}

Side ScreenOrientation::Current() { return s_sides->current; }

void ScreenOrientation::Set(Side inSide)
{
    s_sides->followed.clear();
    turnTo(inSide);
}

void ScreenOrientation::Follow(std::initializer_list<Side> inAllowed)
{
    s_sides->followed = inAllowed;
    if (!Contains(s_sides->followed, Current()) && !s_sides->followed.empty())
        turnTo(s_sides->followed.front());
}

}
