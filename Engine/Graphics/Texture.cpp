/*
 * Keeps a picture in step with its copy on the graphics device. Constructors and updates only
 * queue changes in memory; TextureName creates the device's texture if need be and brings the
 * queue over, so a texture that is never drawn or read takes no room there. Colours are multiplied
 * by alpha on their way into the queue, while a readable texture also keeps them as they were
 * given.
 */
#include "Engine/Graphics/Texture.h"

#include <epoxy/gl.h>

#include "Engine/Device/MemoryUse.h"
#include "Engine/Graphics/GraphicsDevice.h"

namespace Engine {

namespace {

int64_t bytesOf(int inWidth, int inHeight, Texture::Kind inKind)
{
    // Widened before multiplying, so large sides don't overflow an int. 1024 x 1024 takes 4194304
    // bytes in colour and 1048576 as alpha.
    return int64_t(inWidth) * inHeight * (inKind == Texture::Kind::Color ? 4 : 1);
}

}

Texture::Texture(Picture inPicture, bool inIsReadable)
    : m_width(inPicture.width), m_height(inPicture.height), m_isReadable(inIsReadable)
{
    // Copied before the multiplication, because Pixels() gives the colours as they came.
    if (inIsReadable)
        m_picture = inPicture;
    inPicture.MultiplyByAlpha();
    if (!inPicture.pixels.empty()) // without any it is clear
        m_changes.push_back({0, 0, m_width, m_height, std::move(inPicture.pixels)});
}

Texture::Texture(int inWidth, int inHeight, Kind inKind) : m_width(inWidth), m_height(inHeight), m_kind(inKind) { }

Texture* Texture::Decode(std::span<const uint8_t> inBytes, bool inIsReadable)
{
    std::optional<Picture> picture = Picture::Decode(inBytes);
    return picture ? new Texture(std::move(*picture), inIsReadable) : nullptr;
}

void Texture::onDestroyed()
{
    leaveDevice();
    m_changes.clear();
    m_picture = {};
}

void Texture::leaveDevice()
{
    // Takes back what create() counted, so width, height and kind must still be those it was
    // created with. This is done even when the device is gone and there is nothing to delete.
    if (m_textureName)
        MemoryUse::CountTexture(-bytesOf(m_width, m_height, m_kind));
    if (m_textureName && GraphicsDevice::IsReady())
        glDeleteTextures(1, &m_textureName);
    m_textureName = 0;
}

const Picture& Texture::Pixels() const
{
    if (!m_isReadable)
        throw std::logic_error(Format("The texture {} is not readable", Name()));
    return m_picture;
}

Picture Texture::Read() const
{
    Picture picture = Picture::Empty(m_width, m_height);
    if (!GraphicsDevice::IsReady())
        return picture;
    uint32_t reader = 0;
    glGenFramebuffers(1, &reader);
    glBindFramebuffer(GL_FRAMEBUFFER, reader);
    // TextureName() brings over waiting changes first, so they are part of what is read.
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, TextureName(), 0);
    glReadPixels(0, 0, m_width, m_height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    // Deleting the bound framebuffer leaves 0 bound, whatever was bound before Read.
    glDeleteFramebuffers(1, &reader);
    picture.isMultiplied = true;
    picture.DivideByAlpha();
    return picture;
}

void Texture::Update(int inX, int inY, int inWidth, int inHeight, std::span<const uint8_t> inPixels)
{
    const size_t pixelSize = m_kind == Kind::Color ? 4 : 1;
    if (inX < 0 || inY < 0 || inWidth <= 0 || inHeight <= 0 || inX + inWidth > m_width || inY + inHeight > m_height
        || inPixels.size() < size_t(inWidth) * inHeight * pixelSize)
        throw std::out_of_range(Format("An update doesn't fit the texture {}", Name()));

    Picture part {inWidth, inHeight, {inPixels.begin(), inPixels.end()}};
    if (m_isReadable) {
        // Four bytes a pixel hold here: only the constructor from a picture makes a texture
        // readable, and its kind is Color. For a texture 100 wide, a part at (2, 3) begins at byte
        // (3 * 100 + 2) * 4 = 1208.
        for (int y = 0; y < inHeight; ++y)
            std::copy_n(&inPixels[size_t(y) * inWidth * 4], size_t(inWidth) * 4,
                        &m_picture.pixels[(size_t(y + inY) * m_width + inX) * 4]);
    }
    // An alpha texture has no colours to multiply.
    if (m_kind == Kind::Color)
        part.MultiplyByAlpha();
    m_changes.push_back({inX, inY, inWidth, inHeight, std::move(part.pixels)});
}

void Texture::Update(Picture inPicture)
{
    if (inPicture.width != m_width || inPicture.height != m_height || m_kind != Kind::Color)
        throw std::invalid_argument(Engine::Format("A picture doesn't fit the texture {}", Name()));
    if (m_isReadable)
        m_picture = inPicture;
    inPicture.MultiplyByAlpha();
    // Earlier pictures that nobody looked at don't pile up.
    m_changes.clear();
    m_changes.push_back({0, 0, m_width, m_height, std::move(inPicture.pixels)});
}

void Texture::become(Picture inPicture)
{
    if (inPicture.width != m_width || inPicture.height != m_height) {
        // Before the new size is set, since the old one is needed to count the memory back. The
        // next TextureName() creates a texture of the new size.
        leaveDevice(); // what it holds there has one size for good
        m_width = inPicture.width;
        m_height = inPicture.height;
    }
    Update(std::move(inPicture));
}

uint32_t Texture::TextureName() const
{
    // This way out binds nothing, so a caller can't rely on the texture being bound.
    if (m_textureName && m_changes.empty())
        return m_textureName;
    // Before the queue is taken, because create() may put a change at its front.
    if (!m_textureName)
        create();
    GraphicsDevice::NotePictureChange();
    glBindTexture(GL_TEXTURE_2D, m_textureName);
    // Oldest first, so that where parts overlap the later one stays.
    for (const Change& change : std::exchange(m_changes, {}))
        glTexSubImage2D(GL_TEXTURE_2D, 0, change.x, change.y, change.width, change.height,
                        m_kind == Kind::Color ? GL_RGBA : GL_RED, GL_UNSIGNED_BYTE, change.pixels.data());
    return m_textureName;
}

void Texture::create() const
{
    m_textureName = GraphicsDevice::MakeTexture(m_kind == Kind::Color ? GL_RGBA8 : GL_R8, m_width, m_height);
    MemoryUse::CountTexture(bytesOf(m_width, m_height, m_kind));
    if (m_kind == Kind::Alpha) {
        // The single channel is read as all four: 0.5 becomes (0.5, 0.5, 0.5, 0.5), which is white
        // multiplied by its alpha.
        for (const GLenum part : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
            glTexParameteri(GL_TEXTURE_2D, part, GL_RED);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
    }
    // Fresh storage has no defined content, so unless the first change covers everything, zeros go
    // before it. A 256 x 256 alpha texture whose first part is 16 x 16 gets 65536 of them.
    if (m_changes.empty() || m_changes.front().width < m_width || m_changes.front().height < m_height)
        m_changes.insert(m_changes.begin(),
                         {0, 0, m_width, m_height, std::vector<uint8_t>(size_t(bytesOf(m_width, m_height, m_kind)))});
}

}
