/*
 * Builds the outline from child objects, one stretched sprite for each side. A change of shape
 * only sets a flag; the next lateUpdate brings the number of children in line with the spokes and
 * then gives each its two ends. SpriteLine turns those ends into scale, size, position and angle,
 * and does so again whenever an end or the weight changes.
 */
#include "Scripts/Widgets/Charts/SpriteLineRadarChart.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(SpriteLine, m_lineWeight, m_lineImage)
VIEW(SpriteLineRadarChart, m_spriteLinePrefab, m_lineWeight)

Image& SpriteLine::LineImage() const { return *m_lineImage; }

void SpriteLine::SetLineWeight(float inWeight)
{
    m_lineWeight = std::max(inWeight, AbstractGraphicRadarChart::MIN_LINE_WEIGHT);
    updateLine();
}

void SpriteLine::SetEndPoint(int inIndex, Vec2 inPoint)
{
    m_endPointArray.at(size_t(inIndex)) = inPoint;
    updateLine();
}

// The sprite is scaled as a whole, so that its caps keep their form at any weight.
void SpriteLine::updateLine()
{
    const Sprite* const sprite = m_lineImage->GetSprite();
    const Vec2 size = sprite ? sprite->Size() : Vec2 {m_lineWeight, m_lineWeight};
    // The borders are in pixels; the division brings them to the units of the sprite's size.
    const float caps = sprite ? (sprite->Border().x + sprite->Border().z) / sprite->PixelsPerUnit() : 0;
    const Vec2 scale = Vec2 {m_lineWeight, m_lineWeight} / size;
    const auto [from, to] = m_endPointArray;
    const Vec2 back = from - to;

    RectTransform& rect = GetRectTransform();
    rect.SetPivot(Vec2::HALF);
    rect.SetLocalScale({scale.x, scale.y, 1});
    // The scale shrinks or stretches the width too, so the length is divided by it first. A sprite
    // of 6 by 6 with caps of 4 in all, at weight 3, has scale 0.5: a way of 100 gives 204, which
    // is drawn 102 long and reaches past both points.
    rect.SetSize({back.Length() / scale.x + caps, size.y});
    rect.SetLocalPosition((from + to) / 2);
    rect.SetLocalAngles({0, 0, back.Degrees()});
}

void SpriteLineRadarChart::awake()
{
    AbstractGraphicRadarChart::awake();
    // It only serves as the pattern: updateLines switches each clone on.
    m_spriteLinePrefab->GetGameObject().SetActive(false);
}

void SpriteLineRadarChart::onEnable()
{
    AbstractGraphicRadarChart::onEnable();
    // The lines are laid out again even if no setter has reported a change.
    m_isDirty = true;
}

void SpriteLineRadarChart::lateUpdate()
{
    if (std::exchange(m_isDirty, false))
        updateLines();
}

void SpriteLineRadarChart::SetLineWeight(float inWeight)
{
    m_lineWeight = std::max(inWeight, MIN_LINE_WEIGHT);
    for (const Ref<SpriteLine>& line : m_spriteLineList)
        line->SetLineWeight(m_lineWeight);
}

void SpriteLineRadarChart::updateLines()
{
    // Two spokes give two lines, there and back over the same way.
    const size_t count = VertexCount() < 2 ? 0 : size_t(VertexCount());
    while (m_spriteLineList.size() > count) {
        Destroy(&m_spriteLineList.back()->GetGameObject());
        m_spriteLineList.pop_back();
    }
    while (m_spriteLineList.size() < count) {
        SpriteLine& line = Clone(*m_spriteLinePrefab, &GetGameObject());
        line.GetGameObject().SetActive(true);
        line.SetLineWeight(m_lineWeight);
        m_spriteLineList.push_back(&line);
    }
    for (int spoke = 0; const Ref<SpriteLine>& line : m_spriteLineList) {
        line->SetEndPoint(0, PointOf(spoke));
        // For the last line this asks for the point after the last spoke, which is the first one
        // again.
        line->SetEndPoint(1, PointOf(++spoke));
    }
}

}
