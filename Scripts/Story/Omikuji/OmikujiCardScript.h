#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A fortune slip that fills its rectangle. It is drawn cell by cell, so that it can bend in perspective as it turns.
class OmikujiCardScript final : public Graphic, public IPointerDown {
    COMPONENT(OmikujiCardScript, Graphic)
public:
    bool IsOpened = false;
    Ref<Sprite> ResultSprite; // its front

    void Initialize(Ref<Sprite> inBack, std::function<void()> inOnChosen);
    Task<> PlaySelectOmikuji(CancellationToken inToken);
    Task<> PlayNonSelectOmikuji(CancellationToken inToken) { return rotationOmikuji(0.33f, 0.33f, inToken); }

    void OnPointerDown(PointerEvent& inEvent) override;

private:
    Task<> rotationOmikuji(float inFirstHalf, float inSecondHalf, CancellationToken inToken);
    void paint(Painter& inPainter, Color inColor) override;

    float m_scale = 1;                // against its rectangle
    int m_vertexX = 6, m_vertexY = 6; // cells
    float m_coefficient = 0.006f;     // how strongly it bends
    int m_posY = 0;                   // lifts it
    float m_pivotY = 0.5f;            // the part of its height below the line that doesn't bend

    Ref<Sprite> m_sprite;
    float m_degrees = 0;
    std::function<void()> m_callBack;
};

}
