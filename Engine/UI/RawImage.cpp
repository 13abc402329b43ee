/*
 * Draws the chosen part of a texture over the object's rectangle, and asks layouts for that part's
 * size.
 */
#include "Engine/UI/RawImage.h"

#include "Engine/Graphics/Painter.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(RawImage, m_texture)

void RawImage::SetTexture(Ref<Texture> inTexture)
{
    if (m_texture == inTexture)
        return;
    m_texture = inTexture;
    requestChanged();
}

SizeRequest RawImage::RequestAlong(Axis inAxis)
{
    if (!m_texture)
        return {};
    // Half the width of a 256-wide texture asks for 128.
    const Vec2 size = m_texture->Size() * m_part.Size();
    return {0, inAxis == Axis::Horizontal ? size.x : size.y, -1};
}

void RawImage::paint(Painter& inPainter, Color inColor)
{
    inPainter.DrawRect(GetRectTransform().GetRect(), inColor, m_texture.Get(), m_part);
}

}
