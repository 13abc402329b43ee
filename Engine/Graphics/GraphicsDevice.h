#pragma once

struct SDL_Window;

namespace Engine {

// The graphics device, for this folder only: one context for the whole program, made when first needed. With a
// window it is the window's, without one it draws into memory.
class GraphicsDevice {
public:
    // False when there is none, or no more; why stands in the log, once.
    static bool IsReady();
    // Must come before anything was drawn.
    static bool MakeForWindow(SDL_Window* inWindow);
    // Whether the system has taken it away just now. From then on it is not ready.
    static bool WasLost();
    // What the driver offers; empty and 0 before anything was drawn.
    static const std::string& Version();
    static int LargestTexture();
    // A processor does the drawing: every pixel counts.
    static bool IsSoftware();

    // A new picture, without pixels yet, in an OpenGL format such as GL_RGBA8. Leaves it bound.
    static uint32_t MakeTexture(uint32_t inFormat, int inWidth, int inHeight);
    // How often a picture on the device has been made or has got other pixels.
    static int64_t PictureChanges();
    static void NotePictureChange();
};

// A picture on the device that is drawn into.
class FrameBuffer {
public:
    FrameBuffer(int inWidth, int inHeight);
    ~FrameBuffer();
    FrameBuffer(const FrameBuffer&) = delete;

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    uint32_t TextureName() const { return m_texture; }
    void Bind() const { Bind(false); }
    // What comes next is drawn here, or read from here. A buffer for masks slows down all drawing by a processor, so
    // it is only there on request.
    void Bind(bool inHasMasks) const;
    // Copies the whole picture into another, whatever their sizes.
    void CopyTo(const FrameBuffer& inTarget) const;

private:
    int m_width;
    int m_height;
    uint32_t m_texture = 0;
    uint32_t m_name = 0;
    mutable uint32_t m_masks = 0;      // made when they are first needed,
    mutable uint32_t m_maskedName = 0; // and the same picture with them
};

}
