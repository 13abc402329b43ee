#include "Engine/Graphics/Window.h"

#include <SDL2/SDL.h>
#include <epoxy/gl.h>

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Device.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Graphics/Screen.h"

namespace Engine {

namespace {

SDL_Window* s_window = nullptr;
bool s_isStale = true;
std::vector<SDL_FingerID> s_fingers; // the place of a finger is its number; free places hold 0

std::string s_clipboard; // as the desktop knows it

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

void followSleep()
{
    if (Phone::Current().maySleep == bool(SDL_IsScreenSaverEnabled()))
        return;
    if (Phone::Current().maySleep)
        SDL_EnableScreenSaver();
    else
        SDL_DisableScreenSaver();
}

// Where the screen's picture lies in the window, whose sides keep their ratio.
Rect pictureIn(Vec2 inWindow)
{
    const Vec2 screen = Screen::Size();
    const float scale = std::min(inWindow.x / screen.x, inWindow.y / screen.y);
    const Vec2 size = screen * scale;
    const Vec2 corner = (inWindow - size) / 2;
    return {corner.x, corner.y, size.x, size.y};
}

Vec2 toScreen(Vec2 inPoint) // from the window's upper left
{
    int width = 0, height = 0;
    SDL_GetWindowSize(s_window, &width, &height);
    const Rect picture = pictureIn({float(width), float(height)});
    return {(inPoint.x - picture.x) * float(Screen::Width()) / picture.width,
            float(Screen::Height()) - (inPoint.y - picture.y) * float(Screen::Height()) / picture.height};
}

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
    case SDLK_v:
        return Key::V;
    case SDLK_x:
        return Key::X;
    default:
        return Key::None;
    }
}

void passMouse(InputEvent::Kind inKind, int inX, int inY)
{
    Input::Post({.kind = inKind, .position = toScreen({float(inX), float(inY)})});
}

void passFinger(InputEvent::Kind inKind, const SDL_TouchFingerEvent& inFinger)
{
    int width = 0, height = 0;
    SDL_GetWindowSize(s_window, &width, &height);
    const int number = numberOfFinger(inFinger.fingerId);
    Input::Post({.kind = inKind,
                 .pointer = number,
                 .position = toScreen({inFinger.x * float(width), inFinger.y * float(height)})});
    if (inKind == InputEvent::Kind::Up)
        s_fingers[size_t(number)] = 0;
}

void passKey(InputEvent::Kind inKind, const SDL_Keysym& inKey)
{
    Input::Post({.kind = inKind,
                 .key = keyOf(inKey.sym),
                 .isControlDown = (inKey.mod & (KMOD_CTRL | KMOD_GUI)) != 0,
                 .isShiftDown = (inKey.mod & KMOD_SHIFT) != 0});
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
        return passKey(Kind::KeyDown, inEvent.key.keysym);
    case SDL_KEYUP:
        return passKey(Kind::KeyUp, inEvent.key.keysym);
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

void Window::Rotate()
{
    int width = 0, height = 0;
    SDL_GetWindowSize(s_window, &width, &height);
    SDL_SetWindowSize(s_window, height, width);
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
}

Vec2 Window::Size()
{
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(s_window, &width, &height);
    return {float(width), float(height)};
}

void Window::Show(const FrameBuffer& inPicture)
{
    const Rect place = pictureIn(Size());
    inPicture.Bind(); // for reading; what is drawn into is the window itself
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBlitFramebuffer(0, 0, inPicture.Width(), inPicture.Height(), int(place.x), int(place.y), int(place.Max().x),
                      int(place.Max().y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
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
    int width = 0, height = 0;
    SDL_GetWindowSize(s_window, &width, &height);
    const Rect picture = pictureIn({float(width), float(height)});
    const float scale = picture.width / float(Screen::Width());
    const SDL_Rect place {int(picture.x + inPixels.x * scale), int(picture.Max().y - inPixels.Max().y * scale),
                          int(inPixels.width * scale), int(inPixels.height * scale)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Window::StopTextInput() { SDL_StopTextInput(); }

}
