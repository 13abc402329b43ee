/*
 * Keeps the size, turn and safe area of the screen and produces its frames. In each frame
 * showFrame takes the window's events, lets the registered drawers paint into a frame buffer
 * through draw, and passes it to the window only when there is something new. s_isUnseen carries a
 * change from draw or TurnInterface to the next frame that is shown. Capture goes through the same
 * drawers, but reads the pixels back.
 */
#include "Engine/Graphics/Screen.h"

#include <epoxy/gl.h>

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/PainterWork.h"
#include "Engine/Graphics/SeenPicture.h"
#include "Engine/Graphics/Window.h"

namespace Engine {

namespace {

struct State {
    int width = 1136;
    int height = 640;
    int interfaceTurns = 0;
    std::optional<Rect> safeArea;
};
Static<State> s_screen;

bool s_isUnseen = false; // the picture has changed since the window got it
bool s_isCapturing = false;

// Made on first use, so a drawer can be added while static variables are still being set up, in
// whatever order that happens.
std::vector<void (*)(Painter&)>& drawers()
{
    static auto* s_drawers = new std::vector<void (*)(Painter&)>;
    return *s_drawers;
}

// With a graphics card the picture has as many pixels as the window shows, and letters stay sharp.
Vec2 pictureSize()
{
    if (!Window::IsOpen() || GraphicsDevice::IsSoftware())
        return Screen::Size();
    const SeenPicture seen = Screen::Seen();
    // The factor is the width that the window gives the picture over the width it has as seen. If
    // that is 2, a screen of 1136 x 640 gets a picture of 2272 x 1280.
    const Vec2 size = seen.screen * (seen.PlaceIn(Window::Size()).width / seen.Size().x);
    return {std::max(std::round(size.x), 1.f), std::max(std::round(size.y), 1.f)};
}

// A change of size replaces the buffer, so a reference from an earlier call must not be kept.
FrameBuffer& picture()
{
    static std::unique_ptr<FrameBuffer> s_picture;
    const Vec2 size = pictureSize();
    if (!s_picture || s_picture->Width() != int(size.x) || s_picture->Height() != int(size.y))
        s_picture = std::make_unique<FrameBuffer>(int(size.x), int(size.y));
    return *s_picture;
}

}

int Screen::Width() { return s_screen->width; }
int Screen::Height() { return s_screen->height; }

Rect Screen::SafeArea() { return s_screen->safeArea.value_or(Rect {0, 0, Size().x, Size().y}); }
void Screen::SetSafeArea(const Rect& inPixels) { s_screen->safeArea = inPixels; }

void Screen::SetSize(int inWidth, int inHeight)
{
    if (inWidth == Width() && inHeight == Height())
        return;
    s_screen->width = inWidth;
    s_screen->height = inHeight;
    // The old area was measured in the old size. SetSafeArea must therefore come after SetSize.
    s_screen->safeArea.reset();
}

void Screen::Rotate(bool inIsUpright)
{
    if (inIsUpright != IsUpright())
        SetSize(Height(), Width());
}

void Screen::TurnInterface(int inQuarterTurns)
{
    // A turn changes how the window shows the picture, not what is drawn, so draw calls alone
    // might not reveal it.
    s_isUnseen |= inQuarterTurns != s_screen->interfaceTurns;
    s_screen->interfaceTurns = inQuarterTurns;
}

SeenPicture Screen::Seen() { return {Size(), s_screen->interfaceTurns}; }

bool Screen::OpenWindow(const std::string& inTitle)
{
    if (!Window::IsOpen() && !Window::Open(inTitle, Size()))
        return false;
    if (const auto* const icon = Resources::Load<Sprite>("Textures/AppIcon"))
        Window::SetIcon(icon->GetTexture()->Read());
    return true;
}

bool Screen::HasWindow() { return Window::IsOpen(); }

bool Screen::AddDrawer(void (*inDraw)(Painter& inPainter))
{
    drawers().push_back(inDraw);
    return true;
}

void Screen::drawOn(const FrameBuffer& inTarget, Painter& ioPainter)
{
    // The matrix is in screen units whatever the target's size, so drawers need not know how many
    // pixels it has.
    ioPainter.m_work->Begin(inTarget, Matrix::Orthographic({0, 0, float(Width()), float(Height())}, -1000, 1000));
    ioPainter.Clear(Color::BLACK);
    for (const auto drawer : drawers()) {
        // A drawer that throws is reported and the next ones still draw; EndAll closes what it may
        // have left open.
        try {
            drawer(ioPainter);
        } catch (...) {
            ReportFailure(std::current_exception(), "drawing");
        }
    }
    ioPainter.m_work->EndAll();
}

const FrameBuffer* Screen::draw()
{
    if (!GraphicsDevice::IsReady())
        return nullptr;
    static Painter* s_painter = new Painter;
    const FrameBuffer& target = picture();
    drawOn(target, *s_painter);
    // Added to the flag and not assigned: when Capture has called draw, the change it used up must
    // still reach the window in the next frame.
    s_isUnseen |= s_painter->GetCounts().drawCalls > 0;
    return &target;
}

void Screen::showFrame()
{
    if (!Window::IsOpen())
        return;
    // Stands before the return below, so events are also taken in the background.
    Window::TakeEvents();
    if (Phone::Current().isInBackground)
        return;
    Window::StandAsSeen();
    const FrameBuffer* const frame = draw();
    // The exchange comes first in the condition, so the flag is cleared even when a stale window
    // would be reason enough. Without a frame it stays set.
    if (frame && (std::exchange(s_isUnseen, false) || Window::IsStale()))
        Window::Show(*frame);
    if (GraphicsDevice::WasLost()) {
        Window::Tell("The graphics device was reset. Please start the game again.");
        FrameLoop::Quit();
    }
}

bool Screen::s_isSystem = FrameLoop::AddSystem(FrameLoop::Step::Draw, &Screen::showFrame);

bool Screen::IsCapturing() { return s_isCapturing; }

Picture Screen::Capture() { return Capture({0, 0, Size().x, Size().y}); }

Picture Screen::Capture(const Rect& inPixels)
{
    Picture result = Picture::Empty(int(std::round(inPixels.width)), int(std::round(inPixels.height)));
    if (!GraphicsDevice::IsReady())
        return result;
    s_isCapturing = true;
    const Finally end([] { s_isCapturing = false; });
    std::optional<FrameBuffer> own;
    // inPixels counts in screen units, so a picture of another size can't be read directly; the
    // screen is then drawn once more at exactly its own size.
    if (picture().Width() != Width() || picture().Height() != Height()) {
        Painter painter; // the other one knows what its own picture shows already
        drawOn(own.emplace(Width(), Height()), painter);
    }
    const FrameBuffer* const frame = own ? &*own : draw();
    frame->Bind();
    // The rows come from the bottom, as Picture keeps them, and at four bytes a pixel they fit
    // OpenGL's default row alignment without gaps.
    glReadPixels(int(std::floor(inPixels.x)), int(std::floor(inPixels.y)), result.width, result.height, GL_RGBA,
                 GL_UNSIGNED_BYTE, result.pixels.data());
    return result;
}

const std::string& Screen::DeviceVersion() { return GraphicsDevice::Version(); }
int Screen::LargestTexture() { return GraphicsDevice::LargestTexture(); }

void Screen::StartTextInput(const Rect& inPixels)
{
    if (Window::IsOpen())
        Window::StartTextInput(inPixels);
}

void Screen::StopTextInput()
{
    if (Window::IsOpen())
        Window::StopTextInput();
}

}
