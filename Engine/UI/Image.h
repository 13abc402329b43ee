#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Layout/NaturalSize.h"

namespace Engine {

enum class ImageType { Simple, Sliced, Tiled, Filled };

enum class FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 };

// The side or corner where a fill begins; a quarter circle needs a corner, all others a side.
enum class FillFrom { Left, Bottom, Right, Top, LowerLeft, UpperLeft, UpperRight, LowerRight };

// Shows a sprite, or plain colour without one. One that is as long as GROUND_SIZE, 1388, stands behind a whole screen
// or crosses it: on a long phone it goes on beyond both ends, mirrored, by as much as the screen does. So does one of
// the whole GROUND_SIZE above and below on a tablet, which it would only just fill. What is longer or shorter, such as
// the stroke of a sword or a light, has ends of its own.
class Image : public Graphic, public INaturalSize {
    COMPONENT(Image, Graphic)
public:
    Sprite* GetSprite() const { return m_sprite.Get(); }
    void SetSprite(Ref<Sprite> inSprite);
    // Shown in place of its own, which keeps its size and comes back with none: the pressed face of a button, say.
    void SetOverrideSprite(Ref<Sprite> inSprite) { m_overrideSprite = inSprite; }
    Sprite* ShownSprite() const { return m_overrideSprite ? m_overrideSprite.Get() : m_sprite.Get(); }
    ImageType Type() const { return m_type; }
    // Takes the size of the sprite.
    void SetNativeSize();

    // How much of a filled image is there, from 0 to 1.
    float Fill() const { return m_fillAmount; }
    void SetFill(float inPart) { m_fillAmount = std::clamp(inPart, 0.f, 1.f); }
    void SetFillMethod(FillMethod inMethod, FillFrom inFrom, bool inIsClockwise = true);

    bool IsHit(Vec2 inPoint) const override;

    SizeRequest RequestAlong(Axis inAxis) override;
    Vec2 NaturalSize() const override;

protected:
    void paint(Painter& inPainter, Color inColor) override;

private:
    Rect drawnRect() const;
    Vec2 reachBeyondEnds() const; // on two sides; none when it is no ground
    bool isBeyondEnds(Vec2 inPoint) const;
    void paintBeyondEnds(Painter& inPainter, const Rect& inRect, Color inColor) const;
    void paintFilled(Painter& inPainter, const Rect& inRect, Color inColor) const;

    OptionalRef<Sprite> m_sprite;
    OptionalRef<Sprite> m_overrideSprite;
    ImageType m_type = ImageType::Simple;
    bool m_preservesAspect = false;
    bool m_hasCentre = true; // of a sliced image
    float m_borderScale = 1; // of a sliced or tiled image
    float m_fillAmount = 1;
    FillMethod m_fillMethod = FillMethod::Horizontal;
    FillFrom m_fillFrom = FillFrom::Left;
    bool m_isClockwise = true;
    float m_hitAlpha = 0;
};

}
