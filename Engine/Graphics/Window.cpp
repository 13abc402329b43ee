#include "Engine/Graphics/Window.h"

#include <SDL2/SDL.h>
#include <epoxy/gl.h>

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Device.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Graphics/Program.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/SeenPicture.h"

namespace Engine {

namespace {

SDL_Window* s_window = nullptr;
std::optional<Rect> s_lying; // the window's place before it was stood upright
bool s_isStale = true;
std::vector<SDL_FingerID> s_fingers; // the place of a finger is its number; free places hold 0

std::string s_clipboard; // as the desktop knows it
double s_nextBatteryLook = 0;

// What is copied on the desktop can be pasted in the game, and the other way round.
void takeClipboard()
{
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    s_clipboard = text ? text.get() : "";
    Phone::Current().clipboard = s_clipboard;
}

void giveClipboard()
{
    if (Phone::Current().clipboard == s_clipboard)
        return;
    s_clipboard = Phone::Current().clipboard;
    SDL_SetClipboardText(s_clipboard.c_str());
}

// Reads files, so not in every frame. A machine without a battery counts as a phone that is full.
void followBattery()
{
    constexpr double SECONDS = 10;
    if (Time::Now() < s_nextBatteryLook)
        return;
    s_nextBatteryLook = Time::Now() + SECONDS;
    int percent = 0;
    const SDL_PowerState state = SDL_GetPowerInfo(nullptr, &percent);
    const bool isKnown = percent >= 0 && (state == SDL_POWERSTATE_ON_BATTERY || state == SDL_POWERSTATE_CHARGING);
    Phone& phone = Phone::Current();
    phone.batteryLevel = isKnown ? float(percent) / 100 : 1;
    phone.battery = !isKnown               ? BatteryState::Full
        : state == SDL_POWERSTATE_CHARGING ? BatteryState::Charging
                                           : BatteryState::Discharging;
}

void followSleep()
{
    if (Phone::Current().maySleep == bool(SDL_IsScreenSaverEnabled()))
        return;
    if (Phone::Current().maySleep)
        SDL_EnableScreenSaver();
    else
        SDL_DisableScreenSaver();
}

// In the units of the desktop, as its mouse counts.
Vec2 sizeOfWindow()
{
    int width = 0, height = 0;
    SDL_GetWindowSize(s_window, &width, &height);
    return {float(width), float(height)};
}

Rect placeOfWindow()
{
    int x = 0, y = 0;
    SDL_GetWindowPosition(s_window, &x, &y);
    return Rect::Between({float(x), float(y)}, Vec2 {float(x), float(y)} + sizeOfWindow());
}

void placeWindow(const Rect& inPlace)
{
    SDL_SetWindowSize(s_window, int(inPlace.width), int(inPlace.height));
    SDL_SetWindowPosition(s_window, int(inPlace.x), int(inPlace.y));
}

// Where the display has room for a window without its borders.
Rect roomForWindow()
{
    SDL_Rect room {};
    SDL_GetDisplayUsableBounds(std::max(SDL_GetWindowDisplayIndex(s_window), 0), &room);
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(s_window, &top, &left, &bottom, &right);
    return {float(room.x + left), float(room.y + top), float(room.w - left - right), float(room.h - top - bottom)};
}

Vec2 toScreen(Vec2 inPoint) { return Screen::Seen().FromWindow(inPoint, sizeOfWindow()); }

int numberOfFinger(SDL_FingerID inFinger)
{
    const auto place = [](SDL_FingerID finger) { return std::ranges::find(s_fingers, finger); };
    auto found = place(inFinger);
    if (found == s_fingers.end())
        found = place(0);
    if (found == s_fingers.end())
        found = s_fingers.insert(found, 0);
    *found = inFinger;
    return int(found - s_fingers.begin());
}

Key keyOf(SDL_Keycode inCode)
{
    switch (inCode) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Key::Back;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Key::Enter;
    case SDLK_BACKSPACE:
        return Key::Backspace;
    case SDLK_DELETE:
        return Key::Delete;
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_UP:
        return Key::Up;
    case SDLK_DOWN:
        return Key::Down;
    case SDLK_HOME:
        return Key::Home;
    case SDLK_END:
        return Key::End;
    case SDLK_TAB:
        return Key::Tab;
    case SDLK_a:
        return Key::A;
    case SDLK_c:
        return Key::C;
    case SDLK_p:
        return Key::P;
    case SDLK_s:
        return Key::S;
    case SDLK_v:
        return Key::V;
    case SDLK_x:
        return Key::X;
    case SDLK_F1:
        return Key::F1;
    case SDLK_LSHIFT:
    case SDLK_RSHIFT:
        return Key::Shift;
    case SDLK_LCTRL:
    case SDLK_RCTRL:
        return Key::Control;
    default:
        return Key::None;
    }
}

void passMouse(InputEvent::Kind inKind, int inX, int inY)
{
    Input::PostMouse(inKind, toScreen({float(inX), float(inY)}), SDL_GetModState() & KMOD_CTRL);
}

void passFinger(InputEvent::Kind inKind, const SDL_TouchFingerEvent& inFinger)
{
    const int number = numberOfFinger(inFinger.fingerId);
    Input::Post(
        {.kind = inKind, .pointer = number, .position = toScreen(Vec2 {inFinger.x, inFinger.y} * sizeOfWindow())});
    if (inKind == InputEvent::Kind::Up)
        s_fingers[size_t(number)] = 0;
}

void passKey(InputEvent::Kind inKind, const SDL_KeyboardEvent& inEvent)
{
    const SDL_Keysym& key = inEvent.keysym;
    Input::Post({.kind = inKind,
                 .key = keyOf(key.sym),
                 .isRepeated = inEvent.repeat != 0,
                 .isControlDown = (key.mod & (KMOD_CTRL | KMOD_GUI)) != 0,
                 .isShiftDown = (key.mod & KMOD_SHIFT) != 0});
}

void pass(const SDL_Event& inEvent)
{
    using Kind = InputEvent::Kind;
    switch (inEvent.type) {
    case SDL_QUIT:
        return FrameLoop::Quit();
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (inEvent.button.button == SDL_BUTTON_LEFT)
            passMouse(inEvent.type == SDL_MOUSEBUTTONDOWN ? Kind::Down : Kind::Up, inEvent.button.x, inEvent.button.y);
        return;
    case SDL_MOUSEMOTION:
        return passMouse(Kind::Move, inEvent.motion.x, inEvent.motion.y);
    case SDL_MOUSEWHEEL: {
        int x = 0, y = 0;
        SDL_GetMouseState(&x, &y);
        return Input::Post({.kind = Kind::Wheel,
                            .position = toScreen({float(x), float(y)}),
                            .wheel = {inEvent.wheel.preciseX, inEvent.wheel.preciseY}});
    }
    case SDL_FINGERDOWN:
        return passFinger(Kind::Down, inEvent.tfinger);
    case SDL_FINGERMOTION:
        return passFinger(Kind::Move, inEvent.tfinger);
    case SDL_FINGERUP:
        return passFinger(Kind::Up, inEvent.tfinger);
    case SDL_KEYDOWN:
        return passKey(Kind::KeyDown, inEvent.key);
    case SDL_KEYUP:
        return passKey(Kind::KeyUp, inEvent.key);
    case SDL_WINDOWEVENT:
        s_isStale = true;
        if (inEvent.window.event == SDL_WINDOWEVENT_MINIMIZED || inEvent.window.event == SDL_WINDOWEVENT_RESTORED)
            Phone::Current().isInBackground = inEvent.window.event == SDL_WINDOWEVENT_MINIMIZED;
        if (inEvent.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) // something may have been copied elsewhere
            takeClipboard();
        return;
    case SDL_TEXTINPUT:
        return Input::Post({.kind = Kind::Text, .text = inEvent.text.text});
    case SDL_TEXTEDITING:
        return Input::Post({.kind = Kind::Composition, .text = inEvent.edit.text});
    case SDL_CLIPBOARDUPDATE:
        return takeClipboard();
    default:
        return;
    }
}

// The painter would take it for its last picture, and draw the next frame anew.
void drawTurned(const FrameBuffer& inPicture, const SeenPicture& inSeen, const Rect& inPlace)
{
    glViewport(int(inPlace.x), int(inPlace.y), int(inPlace.width), int(inPlace.height));
    constexpr std::array<Vec2, 4> CORNERS {{{0, 0}, {1, 0}, {0, 1}, {1, 1}}};
    std::array<Vec2, 4> places, parts;
    for (size_t i = 0; i < CORNERS.size(); ++i) {
        places[i] = CORNERS[i] * 2 - Vec2::ONE;
        parts[i] = inSeen.ToScreen(CORNERS[i] * inSeen.Size()) / inSeen.screen;
    }
    const Program& program = Program::Get(nullptr, Program::Variant::Picture);
    program.Use();
    glUniformMatrix4fv(program.ViewLocation(), 1, false, Matrix().m.data());
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, inPicture.TextureName());
    glDisable(GL_BLEND);
    glBindVertexArray(0);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glEnableVertexAttribArray(0);
    glEnableVertexAttribArray(1);
    glVertexAttribPointer(0, 2, GL_FLOAT, false, 0, places.data());
    glVertexAttribPointer(1, 2, GL_FLOAT, false, 0, parts.data());
    glVertexAttrib4f(2, 1, 1, 1, 1); // its colours as they are
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

bool giveUp(std::string_view inWhy)
{
    Log::Warning(Format("No window: {}", inWhy));
    Window::Close();
    return false;
}

}

bool Window::Open(const std::string& inTitle, Vec2 inSize)
{
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return giveUp(SDL_GetError());
    // These stand in for a display where there is none, and show nothing.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (driver == "offscreen" || driver == "dummy" || driver == "evdev")
        return giveUp("there is no display");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    s_window = SDL_CreateWindow(inTitle.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(inSize.x),
                                int(inSize.y), SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!s_window)
        return giveUp(SDL_GetError());
    if (!Device::MakeForWindow(s_window))
        return giveUp("the display offers no OpenGL ES 3, or something was drawn before");
    SDL_GL_SetSwapInterval(1);
    takeClipboard();
    return true;
}

void Window::SetIcon(const Picture& inIcon)
{
    SDL_Surface* const surface =
        SDL_CreateRGBSurfaceWithFormat(0, inIcon.width, inIcon.height, 32, SDL_PIXELFORMAT_RGBA32);
    if (!surface)
        return;
    const size_t rowBytes = size_t(inIcon.width) * 4;
    for (int row = 0; row < inIcon.height; ++row) // its rows begin at the top
        std::memcpy(static_cast<uint8_t*>(surface->pixels) + row * surface->pitch,
                    &inIcon.pixels[size_t(inIcon.height - 1 - row) * rowBytes], rowBytes);
    SDL_SetWindowIcon(s_window, surface);
    SDL_FreeSurface(surface);
}

void Window::Close()
{
    if (s_window)
        SDL_DestroyWindow(std::exchange(s_window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::IsOpen() { return s_window != nullptr; }

void Window::StandAsSeen()
{
    const SeenPicture seen = Screen::Seen();
    if (seen.IsUpright() == s_lying.has_value() || SDL_GetWindowFlags(s_window) & SDL_WINDOW_MAXIMIZED)
        return;
    if (!seen.IsUpright())
        return placeWindow(*std::exchange(s_lying, {}));
    s_lying = placeOfWindow();
    const Rect picture = SeenPicture {{seen.Size().y, seen.Size().x}}.PlaceIn(s_lying->Size()); // as it lay there
    placeWindow(FitWindow({picture.height, picture.width}, s_lying->Centre(), roomForWindow()));
}

void Window::TakeEvents()
{
    SDL_Event event;
    while (s_window && SDL_PollEvent(&event))
        pass(event);
    if (!s_window)
        return;
    giveClipboard();
    followSleep();
    followBattery();
}

Vec2 Window::Size()
{
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(s_window, &width, &height);
    return {float(width), float(height)};
}

void Window::Show(const FrameBuffer& inPicture)
{
    const SeenPicture seen = Screen::Seen();
    const Rect place = seen.PlaceIn(Size());
    inPicture.Bind(); // for reading; what is drawn into is the window itself
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    if (seen.turns == 0) // a copy can't turn, but costs a processor half as much
        glBlitFramebuffer(0, 0, inPicture.Width(), inPicture.Height(), int(place.x), int(place.y), int(place.Max().x),
                          int(place.Max().y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    else
        drawTurned(inPicture, seen, place);
    SDL_GL_SwapWindow(s_window);
    s_isStale = false;
}

bool Window::IsStale() { return s_isStale; }

void Window::Tell(const std::string& inMessage)
{
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, SDL_GetWindowTitle(s_window), inMessage.c_str(), s_window);
}

void Window::StartTextInput(const Rect& inPixels)
{
    const Rect place = Screen::Seen().ToWindow(inPixels, sizeOfWindow());
    const SDL_Rect pixels {int(place.x), int(place.y), int(place.width), int(place.height)};
    SDL_SetTextInputRect(&pixels);
    SDL_StartTextInput();
}

void Window::StopTextInput() { SDL_StopTextInput(); }

}
