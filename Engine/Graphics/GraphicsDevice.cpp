/*
 * Makes the program's OpenGL context and the pictures that are drawn into with it. IsReady makes
 * the context without a display, MakeForWindow makes it for a window, and whichever settles the
 * stage first shuts out the other. The stage never goes back to None, nor from Broken to Ready, so
 * a device that is missing or lost stays so until the program ends. MakeTexture and FrameBuffer
 * call OpenGL directly and need the context to be current.
 */
#include "Engine/Graphics/GraphicsDevice.h"

#include <SDL2/SDL.h>
#include <epoxy/egl.h>
#include <epoxy/gl.h>

#include "Engine/Core/Log.h"

namespace Engine {

namespace {

enum class Stage { None, Ready, Broken };
Stage s_stage = Stage::None;
bool s_isSoftware = false;
std::string s_version;
int s_largestTexture = 0;
int64_t s_pictureChanges = 0;

void breakDown(std::string inWhy)
{
    s_stage = Stage::Broken;
    Log::Error("Nothing can be drawn: " + std::move(inWhy));
}

// Needs a current context: without one there is no renderer's name, and the device is broken for
// good. Versions count as ten times the major number plus the minor, so 30 is 3.0.
void begin()
{
    const auto* renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    if (!renderer || epoxy_gl_version() < 30)
        return breakDown("the graphics driver doesn't offer OpenGL ES 3");
    const std::string_view name = renderer;
    s_isSoftware = name.contains("llvmpipe") || name.contains("softpipe") || name.contains("SwiftShader");
    s_version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &s_largestTexture);
    s_stage = Stage::Ready;
    // Rows of pixels lie in memory without gaps. By default OpenGL expects each row to start at a
    // multiple of 4 bytes, so a picture 5 wide with one byte per pixel would be read as if its
    // rows took 8.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    if (epoxy_has_gl_extension("GL_EXT_sRGB_write_control")) // a driver may give the window such a buffer unasked
        glDisable(GL_FRAMEBUFFER_SRGB);
}

// A context that belongs to no display.
bool makeWithoutWindow()
{
    const EGLDisplay display = eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, nullptr, nullptr);
    if (!display || !eglInitialize(display, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_ES_API))
        return false;
    // Unless told otherwise, EGL looks for configurations that can draw into windows; the 0 asks
    // for no kind of surface.
    constexpr EGLint WANTED[] {EGL_SURFACE_TYPE, 0, EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_NONE};
    constexpr EGLint VERSION[] {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    EGLConfig config;
    EGLint count = 0;
    // Finding no configuration still counts as success, so the count must be looked at too.
    if (!eglChooseConfig(display, WANTED, &config, 1, &count) || count == 0)
        return false;
    const EGLContext context = eglCreateContext(display, config, EGL_NO_CONTEXT, VERSION);
    return context && eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context);
}

// Leaves it bound.
uint32_t makeFrame(uint32_t inTexture)
{
    uint32_t name = 0;
    glGenFramebuffers(1, &name);
    glBindFramebuffer(GL_FRAMEBUFFER, name);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, inTexture, 0);
    return name;
}

}

bool GraphicsDevice::IsReady()
{
    if (s_stage == Stage::None) {
        // The display is made with a function of this extension, so its presence is checked first.
        if (epoxy_has_egl() && epoxy_has_egl_extension(EGL_NO_DISPLAY, "EGL_MESA_platform_surfaceless")
            && makeWithoutWindow())
            begin();
        else
            breakDown("no graphics driver was found (Debian: libgl1-mesa-dri, libegl1)");
    }
    return s_stage == Stage::Ready;
}

bool GraphicsDevice::MakeForWindow(SDL_Window* inWindow)
{
    if (s_stage != Stage::None)
        return false;
    // A driver that can't tell when the device is lost does as well.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
    if (!SDL_GL_CreateContext(inWindow)) {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
        // Failing here leaves the stage at None, so IsReady can still make a context without a
        // window.
        if (!SDL_GL_CreateContext(inWindow))
            return false;
    }
    begin();
    return s_stage == Stage::Ready;
}

bool GraphicsDevice::WasLost()
{
    static const bool s_canTell = epoxy_gl_version() >= 32 || epoxy_has_gl_extension("GL_KHR_robustness");
    if (s_stage != Stage::Ready || !s_canTell || glGetGraphicsResetStatus() == GL_NO_ERROR)
        return false;
    // The stage is Broken from here on, so only one call tells of the loss.
    breakDown("the system took the graphics device away");
    return true;
}

const std::string& GraphicsDevice::Version() { return s_version; }
int GraphicsDevice::LargestTexture() { return s_largestTexture; }
// Goes through IsReady, so asking this before MakeForWindow makes a context without a window, and
// the window is then refused.
bool GraphicsDevice::IsSoftware() { return IsReady() && s_isSoftware; }

uint32_t GraphicsDevice::MakeTexture(uint32_t inFormat, int inWidth, int inHeight)
{
    NotePictureChange();
    uint32_t name = 0;
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    // Fixes size and format for good, with a single level; another size needs a new texture.
    glTexStorage2D(GL_TEXTURE_2D, 1, inFormat, inWidth, inHeight);
    for (const auto& [parameter, value] : {std::pair {GL_TEXTURE_MIN_FILTER, GL_LINEAR},
                                           {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
                                           {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                                           {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE}})
        glTexParameteri(GL_TEXTURE_2D, parameter, value);
    return name;
}

int64_t GraphicsDevice::PictureChanges() { return s_pictureChanges; }
void GraphicsDevice::NotePictureChange() { ++s_pictureChanges; }

FrameBuffer::FrameBuffer(int inWidth, int inHeight)
    : m_width(inWidth), m_height(inHeight), m_texture(GraphicsDevice::MakeTexture(GL_RGBA8, inWidth, inHeight)),
      m_name(makeFrame(m_texture))
{
    // makeFrame has left the new buffer bound, so this clears its pixels, which are undefined
    // until then.
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

FrameBuffer::~FrameBuffer()
{
    // Once the device is lost its names are of no use and are left alone. OpenGL skips the name 0,
    // so masks that were never made need no check below.
    if (!GraphicsDevice::IsReady())
        return;
    glDeleteFramebuffers(1, &m_name);
    glDeleteFramebuffers(1, &m_maskedName);
    glDeleteRenderbuffers(1, &m_masks);
    glDeleteTextures(1, &m_texture);
}

void FrameBuffer::Bind(bool inHasMasks) const
{
    // Both frame buffers share one texture, so what is drawn with masks is also there without
    // them.
    if (inHasMasks && !m_masks) {
        m_maskedName = makeFrame(m_texture);
        glGenRenderbuffers(1, &m_masks);
        glBindRenderbuffer(GL_RENDERBUFFER, m_masks);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, m_width, m_height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, m_masks);
        // New storage holds undefined values. It is cleared only here, so a later Bind finds the
        // masks that earlier drawing left.
        glClear(GL_STENCIL_BUFFER_BIT);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, inHasMasks ? m_maskedName : m_name);
    glViewport(0, 0, m_width, m_height);
}

void FrameBuffer::CopyTo(const FrameBuffer& inTarget) const
{
    // Reading and drawing stay bound to these two buffers afterwards, so Bind must come before the
    // next drawing into another one.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_name);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, inTarget.m_name);
    glBlitFramebuffer(0, 0, m_width, m_height, 0, 0, inTarget.m_width, inTarget.m_height, GL_COLOR_BUFFER_BIT,
                      m_width == inTarget.m_width && m_height == inTarget.m_height ? GL_NEAREST : GL_LINEAR);
}

}
