/*
 * Places a polygon by the mean of its corners and draws it around that point, with the corners as
 * texture coordinates.
 */
#include "Engine/UI/Shard.h"

#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(Shard, m_corners)

void Shard::awake()
{
    m_middle = {};
    for (const Vec2 corner : m_corners)
        m_middle = m_middle + corner * (1.f / float(m_corners.size()));
    m_pictureSize = GetTransform().Parent()->AsRect()->GetRect().Size();
    // A middle of (0.75, 0.5) in a 400 by 200 picture gives (100, 0), counted from the picture's
    // centre.
    GetRectTransform().SetAnchoredPosition((m_middle - Vec2::HALF) * m_pictureSize);
}

void Shard::paint(Painter& inPainter, Color inColor)
{
    if (!m_texture)
        return;
    std::vector<PaintVertex> vertices;
    for (const Vec2 corner : m_corners) {
        const Vec2 place = (corner - m_middle) * m_pictureSize;
        vertices.push_back({{place.x, place.y, 0}, corner, inColor});
    }
    inPainter.DrawPolygon(vertices, m_texture.Get());
}

}
