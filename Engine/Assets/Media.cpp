/*
 * Decodes pictures for drawing, or takes just their size from the PNG header while pictures are
 * left out. The setting lies behind a mutex, and each decoding asks for it once.
 */
#include "Engine/Assets/Media.h"

namespace Engine {

namespace {

std::mutex s_mutex; // workers ask too
Media::LeftOut s_leftOut;

std::optional<Picture> outlineOf(BytesView inPng)
{
    constexpr size_t WIDTH = 16, HEIGHT = 20; // where its header has them, the high byte first
    if (inPng.size() < HEIGHT + 4)
        return {};
    // Takes the lower two of the four bytes, so sides up to 65535 come out right.
    const auto side = [inPng](size_t place) { return inPng[place + 2] << 8 | inPng[place + 3]; };
    return Picture {side(WIDTH), side(HEIGHT)};
}

}

void Media::LeaveOut(LeftOut inMedia)
{
    const std::scoped_lock lock(s_mutex);
    s_leftOut = inMedia;
}

Media::LeftOut Media::WhatIsLeftOut()
{
    const std::scoped_lock lock(s_mutex);
    return s_leftOut;
}

std::optional<Picture> Media::DecodeForDrawing(BytesView inFile)
{
    std::optional<Picture> picture = WhatIsLeftOut().pictures ? outlineOf(inFile) : Picture::Decode(inFile);
    if (picture)
        picture->MultiplyByAlpha(); // not on the main thread
    return picture;
}

}
