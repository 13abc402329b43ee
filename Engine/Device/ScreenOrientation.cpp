#include "Engine/Device/ScreenOrientation.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Screen.h"

namespace Engine {

namespace {

struct State {
    Side current = Side::LandscapeLeft;
    std::vector<Side> followed;
};
Static<State> s_state;

void turnTo(Side inSide)
{
    s_state->current = inSide;
    Screen::Turn(inSide == Side::Portrait || inSide == Side::PortraitUpsideDown);
}

// Held flat or in an unknown way, the phone leaves the screen as it is.
void followPhone()
{
    const auto held = Side(Phone::Current().orientation);
    if (held != s_state->current && std::ranges::find(s_state->followed, held) != s_state->followed.end())
        turnTo(held);
}
[[maybe_unused]] const bool s_isSystem = FrameLoop::AddSystem(FrameLoop::Step::Input, followPhone);

}

Side ScreenOrientation::Current() { return s_state->current; }

void ScreenOrientation::Set(Side inSide)
{
    s_state->followed.clear();
    turnTo(inSide);
}

void ScreenOrientation::Follow(std::initializer_list<Side> inAllowed)
{
    s_state->followed = inAllowed;
    if (std::ranges::find(s_state->followed, Current()) == s_state->followed.end() && !s_state->followed.empty())
        turnTo(s_state->followed.front());
}

Rect ScreenOrientation::SafeArea()
{
    // Left, bottom, right and top of the upright phone follow the screen round.
    const Vec4 cut = Phone::Current().cutOff;
    const std::array sides {cut.x, cut.y, cut.z, cut.w};
    const auto cutAt = [&](size_t inEdge) {
        static constexpr std::array TURNS {0, 2, 3, 1}; // quarter turns by side
        return sides[(inEdge + TURNS[size_t(Current()) - 1]) % 4];
    };
    return Rect::Between({cutAt(0), cutAt(1)}, Screen::Size() - Vec2 {cutAt(2), cutAt(3)});
}

}
