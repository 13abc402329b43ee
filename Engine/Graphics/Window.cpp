#include "Engine/Graphics/Window.h"

#include <SDL2/SDL.h>
#include <epoxy/gl.h>

#include <clocale>

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Graphics/Program.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/SeenPicture.h"
#include "Engine/Graphics/X11/InputMethod.h"
#include "Engine/Graphics/X11/WindowPlace.h"

namespace Engine {

namespace {

SDL_Window* s_window = nullptr;
std::optional<Rect> s_lying; // the window's place before it was stood upright
bool s_isStale = true;
bool s_isMouseDown = false;
std::vector<std::optional<SDL_FingerID>> s_fingers; // the place of a finger is its number
bool s_isShortcut = false;                          // the key that went down last: its letter is no text
InputMethod s_inputMethod;

int s_refreshes = 1;       // of the display, for which a picture stays at least; 0: it doesn't wait for one
int s_hurriedPictures = 0; // that are still to come

std::string s_clipboard; // what the phone and the desktop had in common last
double s_nextBatteryLook = 0;

// What is copied on the desktop can be pasted in the game, and the other way round. It is read only then: where another
// program is slow to give it, SDL empties the desktop's clipboard.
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

// Asks other programs, which may take longer than a frame. A machine without a battery counts as a phone that is full.
Task<> followBattery()
{
    constexpr double SECONDS = 10;
    if (Time::Now() < s_nextBatteryLook)
        co_return;
    s_nextBatteryLook = Time::Now() + SECONDS;
    struct Power {
        int percent = 0;
        SDL_PowerState state = SDL_POWERSTATE_UNKNOWN;
    };
    const auto power = std::make_shared<Power>();
    co_await RunOnWorker([power] { power->state = SDL_GetPowerInfo(nullptr, &power->percent); });
    const bool isCharging = power->state == SDL_POWERSTATE_CHARGING;
    const bool isKnown = power->percent >= 0 && (isCharging || power->state == SDL_POWERSTATE_ON_BATTERY);
    Phone& phone = Phone::Current();
    phone.batteryLevel = isKnown ? float(power->percent) / 100 : 1;
    phone.battery = !isKnown ? BatteryState::Full : isCharging ? BatteryState::Charging : BatteryState::Discharging;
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

// In the units of the desktop.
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

int displayOfWindow() { return std::max(SDL_GetWindowDisplayIndex(s_window), 0); }

Rect placeOfDisplay()
{
    SDL_Rect display {};
    SDL_GetDisplayBounds(displayOfWindow(), &display);
    return {float(display.x), float(display.y), float(display.w), float(display.h)};
}

// Maximised or in full screen. SDL isn't told of a full screen that the player has asked the desktop for.
bool fillsDisplay()
{
    return SDL_GetWindowFlags(s_window) & SDL_WINDOW_MAXIMIZED || sizeOfWindow() == placeOfDisplay().Size();
}

// What panels leave free. Of displays that stand one above the other, some desktops tell that of one alone.
SDL_Rect roomOnDisplay(int inDisplay)
{
    SDL_Rect room {};
    SDL_GetDisplayUsableBounds(inDisplay, &room);
    if (SDL_RectEmpty(&room))
        SDL_GetDisplayBounds(inDisplay, &room);
    return room;
}

// Where the display has room for a window without its borders.
Rect roomForWindow()
{
    const SDL_Rect room = roomOnDisplay(displayOfWindow());
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(s_window, &top, &left, &bottom, &right);
    return {float(room.x + left), float(room.y + top), float(room.w - left - right), float(room.h - top - bottom)};
}

Vec2 toScreen(Vec2 inPoint) { return Screen::Seen().FromWindow(inPoint, sizeOfWindow()); }

int numberOfFinger(SDL_FingerID inFinger)
{
    auto found = std::ranges::find(s_fingers, inFinger);
    if (found == s_fingers.end())
        found = std::ranges::find(s_fingers, std::optional<SDL_FingerID>());
    if (found == s_fingers.end())
        found = s_fingers.emplace(found);
    *found = inFinger;
    return int(found - s_fingers.begin());
}

// On a layout whose letters aren't Latin, the keys of shortcuts lie where others have them.
SDL_Keycode codeOf(const SDL_Keysym& inKey)
{
    constexpr SDL_Keycode FIRST_BEYOND_LATIN = 0x250;
    const bool isOther = inKey.sym >= FIRST_BEYOND_LATIN && !(inKey.sym & SDLK_SCANCODE_MASK);
    if (isOther && inKey.scancode >= SDL_SCANCODE_A && inKey.scancode <= SDL_SCANCODE_Z)
        return SDLK_a + (inKey.scancode - SDL_SCANCODE_A);
    return inKey.sym;
}

Key keyOf(const SDL_Keysym& inKey)
{
    switch (codeOf(inKey)) {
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

// SDL doesn't hear of a button that is let go while the window is minimised. It takes the next press for the same one,
// and tells only that it ends.
void passButton(const SDL_MouseButtonEvent& inButton)
{
    using Kind = InputEvent::Kind;
    const bool isDown = inButton.state == SDL_PRESSED;
    if (isDown || !s_isMouseDown)
        passMouse(Kind::Down, inButton.x, inButton.y);
    if (!isDown)
        passMouse(Kind::Up, inButton.x, inButton.y);
    s_isMouseDown = isDown;
}

void cancelFingers()
{
    for (const int finger : {0, 1})
        Input::Post({.kind = InputEvent::Kind::Cancel, .pointer = finger});
}

// No screen uses three fingers, but the desktop does, for swipes of its own. It takes them away then, and X can only
// say that they were lifted, which would press the button below the first one.
void passFinger(InputEvent::Kind inKind, const SDL_TouchFingerEvent& inFinger)
{
    using Kind = InputEvent::Kind;
    const int number = numberOfFinger(inFinger.fingerId);
    if (number < 2) {
        Input::Post(
            {.kind = inKind, .pointer = number, .position = toScreen(Vec2 {inFinger.x, inFinger.y} * sizeOfWindow())});
    } else if (inKind == Kind::Down) {
        cancelFingers();
    }
    if (inKind == Kind::Up)
        s_fingers[size_t(number)].reset();
}

void passKey(const SDL_KeyboardEvent& inEvent)
{
    const InputEvent::Kind kind = inEvent.type == SDL_KEYDOWN ? InputEvent::Kind::KeyDown : InputEvent::Kind::KeyUp;
    const Key key = keyOf(inEvent.keysym);
    const bool isControlDown = (inEvent.keysym.mod & (KMOD_CTRL | KMOD_GUI)) != 0;
    const bool isCharacter = !(inEvent.keysym.sym & SDLK_SCANCODE_MASK);
    s_isShortcut = kind == InputEvent::Kind::KeyDown && isControlDown && isCharacter;
    if (s_isShortcut && key == Key::V)
        takeClipboard();
    Input::Post({.kind = kind,
                 .key = key,
                 .isRepeated = inEvent.repeat != 0,
                 .isControlDown = isControlDown,
                 .isShiftDown = (inEvent.keysym.mod & KMOD_SHIFT) != 0});
}

void passComposition(const char* inText)
{
    s_inputMethod.Compose(inText);
    Input::Post({.kind = InputEvent::Kind::Composition, .text = inText});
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
            passButton(inEvent.button);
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
    case SDL_KEYUP:
        if (SDL_GetEventState(SDL_SYSWMEVENT) == SDL_DISABLE || s_inputMethod.IsFree(inEvent.key))
            passKey(inEvent.key);
        return;
    case SDL_SYSWMEVENT:
        for (const SDL_KeyboardEvent& key : s_inputMethod.TakeAnswered(InputMethod::KeyOfPress(inEvent.syswm)))
            passKey(key);
        return;
    case SDL_WINDOWEVENT:
        s_isStale = true;
        if (inEvent.window.event == SDL_WINDOWEVENT_MINIMIZED) {
            Phone::Current().isInBackground = true;
            cancelFingers();
        } else if (inEvent.window.event == SDL_WINDOWEVENT_RESTORED) {
            Phone::Current().isInBackground = false;
            s_isMouseDown = SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK; // it may still be held
        }
        return;
    case SDL_TEXTINPUT:
        if (!s_isShortcut && !s_inputMethod.IsLate(inEvent.text.text))
            Input::Post({.kind = Kind::Text, .text = inEvent.text.text});
        return;
    case SDL_TEXTEDITING:
        return passComposition(inEvent.edit.text);
    case SDL_TEXTEDITING_EXT: {
        const std::unique_ptr<char, decltype(&SDL_free)> text(inEvent.editExt.text, &SDL_free);
        return passComposition(text.get());
    }
    case SDL_CLIPBOARDUPDATE: // whatever was copied before may now be copied anew
        s_clipboard = Phone::Current().clipboard = {};
        return;
    default:
        return;
    }
}

// The painter would take it for its last picture, and draw the next frame anew.
void drawPicture(const FrameBuffer& inPicture, const SeenPicture& inSeen, const Rect& inPlace)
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

// The clocks of the frames and of the display slide past each other. So where a frame lasts for two refreshes, its
// picture stays for both, or for a second or two some would stay for one and others for three. More aren't asked for:
// the X server of a Wayland session takes each one after the first for 17 ms, however fast the display is.
// Frames that come faster than the display shows them, as behind the black of a change of screen, don't wait for it.
void keepPace()
{
    constexpr float UNTOLD = 0.1f; // 59.94 Hz may be told as 59
    SDL_DisplayMode display {};
    SDL_GetCurrentDisplayMode(displayOfWindow(), &display);
    const float refreshes = float(display.refresh_rate) / float(FrameLoop::TargetFrameRate()) + UNTOLD;
    int kept = s_hurriedPictures == 0 && int(refreshes) == 2 ? 2 : 1;
    if (display.refresh_rate > 0 && refreshes < 1)
        kept = 0;
    if (kept != std::exchange(s_refreshes, kept))
        SDL_GL_SetSwapInterval(kept);
}

// With a display that is slower by a hair, more and more pictures wait to be seen, and touches are answered ever later.
// When there is no more room, a few pictures go at once.
void notePace(std::chrono::steady_clock::duration inShowing)
{
    constexpr std::chrono::milliseconds WAITING {8};
    constexpr int HURRIED = 4;
    s_hurriedPictures = inShowing > WAITING ? HURRIED : std::max(s_hurriedPictures - 1, 0);
}

}

bool Window::Open(const std::string& inTitle, Vec2 inSize)
{
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // else a long word that is being composed comes in pieces
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that comes back from another window is one, too
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // or KDE would switch off all desktop effects
    // Where there is an X server it has the window, also in a Wayland session. A native window isn't told that it is
    // minimised, and in GNOME the library that draws its frame takes work from WebKit's thread, which ends the game.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland,offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return giveUp(SDL_GetError());
    // These stand in for a display where there is none, and show nothing.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (driver == "offscreen" || driver == "dummy" || driver == "evdev")
        return giveUp("there is no display");
    StopTextInput(); // SDL begins with it
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    const SDL_Rect room = roomOnDisplay(0);
    const Vec2 size = SizeOnDisplay(inSize, {float(room.w), float(room.h)});
    std::setlocale(LC_CTYPE, "C.UTF-8"); // or SDL garbles the title
    s_window = SDL_CreateWindow(inTitle.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x),
                                int(size.y), SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!s_window)
        return giveUp(SDL_GetError());
    if (!GraphicsDevice::MakeForWindow(s_window))
        return giveUp("the display offers no OpenGL ES 3, or something was drawn before");
    SDL_GL_SetSwapInterval(s_refreshes = 1);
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
    if (seen.IsUpright() == s_lying.has_value() || fillsDisplay())
        return;
    const Rect place = placeOfWindow();
    if (!seen.IsUpright()) {
        const Rect lying = *std::exchange(s_lying, {});
        const bool isMoved = !placeOfDisplay().Contains(lying.Centre()); // to another display
        return PlaceWindow(s_window, isMoved ? FitWindow(lying.Size(), place.Centre(), roomForWindow()) : lying);
    }
    s_lying = place;
    const Rect picture = SeenPicture {{seen.Size().y, seen.Size().x}}.PlaceIn(s_lying->Size()); // as it lay there
    PlaceWindow(s_window, FitWindow({picture.height, picture.width}, s_lying->Centre(), roomForWindow()));
}

void Window::TakeEvents()
{
    if (!s_window)
        return;
    giveClipboard();
    SDL_Event event;
    while (SDL_PollEvent(&event))
        pass(event);
    followSleep();
    followBattery().Forget();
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
    const Rect exactly = seen.PlaceIn(Size());
    // As many pixels as the picture has, or all letters would be blurred for the sake of one more.
    const Rect place {std::round(exactly.x), std::round(exactly.y), std::round(exactly.width),
                      std::round(exactly.height)};
    keepPace();
    const auto begin = std::chrono::steady_clock::now();
    inPicture.Bind(); // for reading; what is drawn into is the window itself
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    // A copy costs a processor half as much, but can't turn, and OpenGL ES refuses it where the driver gives the window
    // several samples for each pixel, as some do unasked.
    if (seen.turns == 0 && GraphicsDevice::IsSoftware())
        glBlitFramebuffer(0, 0, inPicture.Width(), inPicture.Height(), int(place.x), int(place.y), int(place.Max().x),
                          int(place.Max().y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    else
        drawPicture(inPicture, seen, place);
    SDL_GL_SwapWindow(s_window);
    notePace(std::chrono::steady_clock::now() - begin);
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
    s_inputMethod.EnterField();
    if (SDL_GetCurrentVideoDriver() == std::string_view("x11"))
        SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
}

void Window::StopTextInput()
{
    SDL_EventState(SDL_SYSWMEVENT, SDL_DISABLE);
    s_inputMethod.LeaveField();
    SDL_StopTextInput();
}

}
