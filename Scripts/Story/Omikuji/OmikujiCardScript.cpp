/*
 * Turns a fortune slip from back to front and draws it as a bent grid. The tweens write m_degrees,
 * from which paint derives the corners. ResultSprite must be set before a turn is played, since it
 * replaces the back halfway.
 */
#include "Scripts/Story/Omikuji/OmikujiCardScript.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(OmikujiCardScript, m_scale, m_vertexX, m_vertexY, m_coefficient, m_posY, m_pivotY)

void OmikujiCardScript::Initialize(Ref<Sprite> inBack, std::function<void()> inOnChosen)
{
    m_sprite = inBack;
    m_callBack = std::move(inOnChosen);
}

void OmikujiCardScript::OnPointerDown(PointerEvent& inEvent)
{
    // Reports each primary press, even after the slip has opened, so the receiver has to cope with
    // repeats.
    if (m_callBack && inEvent.IsPrimary())
        m_callBack();
}

Task<> OmikujiCardScript::PlaySelectOmikuji(CancellationToken inToken)
{
    co_await Tweens::Scale(GetTransform(), Vec3::ONE * 1.15f, 0.3f)->Wait(inToken);
    co_await rotationOmikuji(1.58f, 0.25f, inToken);
}

// It is never drawn edge on.
Task<> OmikujiCardScript::rotationOmikuji(float inFirstHalf, float inSecondHalf, CancellationToken inToken)
{
    const auto turn = [this](float from, float to, float seconds) {
        return Tweens::To<float>([from] { return from; }, [this](float degrees) { m_degrees = degrees; }, to, seconds)
            ->SetTarget(this);
    };
    co_await turn(0, 89, inFirstHalf)->Wait(inToken);
    // At 89 degrees only cos 89 = 0.017 of the width is left, so the change of picture hardly
    // shows.
    m_sprite = ResultSprite;
    co_await turn(91, 180, inSecondHalf)->Wait(inToken);
    IsOpened = true;
}

void OmikujiCardScript::paint(Painter& inPainter, Color inColor)
{
    if (!m_sprite)
        return;
    // Past the edge, half a turn more keeps the front from being mirrored.
    const float theta = (m_degrees > 90 ? m_degrees + 180 : m_degrees) * std::numbers::pi_v<float> / 180;
    const Vec2 size = GetRectTransform().GetRect().Size() * m_scale;
    const auto corner = [&](int column, int row) {
        const Vec2 part(float(column) / float(m_vertexX), float(row) / float(m_vertexY));
        const Vec2 flat = (part - Vec2(0.5f, m_pivotY)) * size;
        // Zero at rest, where the sine is 0. For flat = (50, 100) and a coefficient of 0.006, 89
        // degrees moves the corner by 100 * 50 * 0.006 * -0.25 = -7.5, and 91 degrees, taken as
        // 271, by +7.5.
        const float bend = std::sin(theta) * flat.y * flat.x * m_coefficient * -0.25f;
        return PaintVertex {{flat.x * std::cos(theta), flat.y + bend + float(m_posY), 0}, part, inColor};
    };
    for (int row = 0; row < m_vertexY; ++row) {
        for (int column = 0; column < m_vertexX; ++column) {
            const std::array cell {corner(column, row), corner(column + 1, row), corner(column + 1, row + 1),
                                   corner(column, row + 1)};
            inPainter.DrawPolygon(cell, m_sprite->GetTexture());
        }
    }
}

}
