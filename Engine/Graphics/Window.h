#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

class FrameBuffer;
struct Picture;

// The window that shows the simulated screen. For this folder only.
class Window {
public:
    static bool Open(const std::string& inTitle, Vec2 inSize);
    static void SetIcon(const Picture& inIcon);
    static void Close();
    static bool IsOpen();
    // Upright or lying, as the player sees the screen. Called once a frame, since a change of screen may turn it to and
    // fro. Maximised or in full screen it keeps its size.
    static void StandAsSeen();

    // Hands what happened to Input; closing the window quits.
    static void TakeEvents();
    // In pixels of the device.
    static Vec2 Size();
    static void Show(const FrameBuffer& inPicture);
    // Something has happened to the window since: it needs the picture again, even if that is the same.
    static bool IsStale();

    static void Tell(const std::string& inMessage); // and waits until it was read

    static void StartTextInput(const Rect& inPixels);
    static void StopTextInput();
};

}
