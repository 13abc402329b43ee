#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Graphics/Picture.h"

namespace Engine {

// A picture that can be drawn. Its pixels move to the graphics device when it is first drawn, and are kept in
// memory beyond that only when it is readable. Pixel (0, 0) is the lower left one.
class Texture : public Object {
public:
    enum class Kind : uint8_t {
        Color, // four bytes a pixel
        Alpha, // one byte a pixel: white, with that alpha
    };

    explicit Texture(Picture inPicture, bool inIsReadable = false);
    // Clear at first; filled by parts.
    Texture(int inWidth, int inHeight, Kind inKind = Kind::Color);

    // From the bytes of a PNG or JPEG file; none when they are no such picture.
    static Texture* Decode(std::span<const uint8_t> inBytes, bool inIsReadable = false);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    Vec2 Size() const { return {float(m_width), float(m_height)}; }
    bool IsReadable() const { return m_isReadable; }
    // The pixels in memory. Throws when the texture is not readable.
    const Picture& Pixels() const;
    // Reads back what the device holds, readable or not.
    Picture Read() const;

    // Replaces a part: rows from the bottom, as many bytes a pixel as the kind has.
    void Update(int inX, int inY, int inWidth, int inHeight, std::span<const uint8_t> inPixels);
    // The whole of it, with a picture of the same size.
    void Update(Picture inPicture);

    // For this folder: the device's name of it, after bringing over what has changed.
    virtual uint32_t TextureName() const;

protected:
    void onDestroyed() override;
    // Update, with a picture of any size.
    void become(Picture inPicture);

private:
    struct Change {
        int x, y, width, height;
        std::vector<uint8_t> pixels;
    };
    void create() const;
    void leaveDevice();

    int m_width = 0;
    int m_height = 0;
    Kind m_kind = Kind::Color;
    bool m_isReadable = false;
    Picture m_picture;
    mutable std::vector<Change> m_changes; // not on the device yet
    mutable uint32_t m_textureName = 0;
};

}
