#pragma once

#include "Engine/Graphics/Picture.h"

namespace Engine {

class FrameBuffer;
class Painter;
struct SeenPicture;

// The simulated screen of the phone. Its size changes only by turning; a window scales the picture.
class Screen {
public:
    // In pixels of the screen, 1136 x 640 at first.
    static int Width();
    static int Height();
    static Vec2 Size() { return {float(Width()), float(Height())}; }
    static void SetSize(int inWidth, int inHeight);
    // Upright or lying: exchanges width and height if need be.
    static void Rotate(bool inIsUpright);
    static bool IsUpright() { return Height() > Width(); }
    // By so many quarter turns, counter-clockwise, the interface is turned on the screen, which itself stays as it is.
    // The player turns the phone in his hand, and at a desktop the window does it for him.
    static void TurnInterface(int inQuarterTurns);
    static SeenPicture Seen();
    // Where no notch and no round corner is, in pixels from the lower left. The whole screen, after each turn too,
    // unless it is set.
    static Rect SafeArea();
    static void SetSafeArea(const Rect& inPixels);

    // Opens the window; false, with a line in the log that tells why, when there is no display. Without a window,
    // everything works the same and frames are drawn only when captured.
    static bool OpenWindow(const std::string& inTitle);
    static bool HasWindow();

    // What draws each frame, in order. Registered once for the whole program, in a static initialiser.
    static bool AddDrawer(void (*inDraw)(Painter& inPainter));

    // Draws the screen as it is now and gives its picture, whole or a part of it.
    static Picture Capture();
    static Picture Capture(const Rect& inPixels);
    static bool IsCapturing(); // nothing may be left for the next frame then

    // The graphics device, as far as something was drawn: its version and the side of its largest texture.
    static const std::string& DeviceVersion();
    static int LargestTexture();

    // Text fields: opens the keyboard, whose suggestions stand beside the rectangle.
    static void StartTextInput(const Rect& inPixels);
    static void StopTextInput();

private:
    static void drawOn(const FrameBuffer& inTarget, Painter& ioPainter);
    static const FrameBuffer* draw(); // none when nothing can be drawn
    static void showFrame();
    static bool s_isSystem;
};

}
