/*
 * Moves a hole of light over a dark screen and hands its place and size to the shader. While
 * CanCalculateFlag is set, update draws the present state and then advances it: by fly while
 * m_posCount is 0 or more, by settle after that. The callback comes with the first step of settle,
 * when the hole has yet to open or close.
 */
#include "Scripts/Battle/PreBattle/MathSinScript.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Morvek {

VIEW(MathSinScript, ShaderObj, m_speedMagnification, m_skipButton)

namespace {

constexpr float STEPS_PER_SECOND = 29.671812f;
// Just short of a full turn of about 6.283, where both sines are nearly 0, so the hole ends close
// to the middle.
constexpr float LAST_ANGLE = 6.25f;
constexpr float FLYING_HOLE = 0.1f; // of the screen's width
constexpr Vec2 REACH {780.0f / 150, -200.0f / 150};

}

void MathSinScript::awake()
{
    // The values set during the flight go to a copy, which leaves the image's first material as it
    // was; onDestroy destroys the copy.
    m_ownMaterial = ShaderObj->GetMaterial()->Copy();
    ShaderObj->SetMaterial(m_ownMaterial);
    answer(m_skipButton, &MathSinScript::skip);
}

void MathSinScript::onDestroy() { DestroyNow(m_ownMaterial); }

void MathSinScript::SetCanCalculateFlagOn()
{
    reset();
    CanCalculateFlag = true;
}

void MathSinScript::reset()
{
    m_count = m_sizeOfHole = 0;
    m_posCount = 50;
    m_accPos = 0.2f;
    ShaderObj->GetMaterial()->Set("_BlurThick", 0.005f);
    show();
}

void MathSinScript::skip()
{
    if (m_posCount < 0)
        return;
    // Jumps to the state at the end of a full flight, so settle goes on from the same place and
    // size.
    m_count = LAST_ANGLE;
    m_posCount = -1;
    m_sizeOfHole = FLYING_HOLE;
}

void MathSinScript::update()
{
    if (!CanCalculateFlag)
        return;
    show();
    const float step = Time::Delta() * STEPS_PER_SECOND * m_speedMagnification * SpeedStream::OfPlayerSetting().Value();
    if (m_posCount >= 0)
        fly(step);
    else
        settle(step);
}

void MathSinScript::show() const
{
    const Vec2 screen = ShaderObj->GetRectTransform().Size();
    const Vec2 place = Vec2(std::sin(m_count), std::sin(2 * m_count)) * REACH * m_posCount;
    Material& material = *ShaderObj->GetMaterial();
    material.Set("_HoleSize", m_sizeOfHole);
    material.Set("_Strength", std::min(m_sizeOfHole / FLYING_HOLE, 1.f)); // night falls and goes with the light
    material.Set("_HolePos", Vec4(0.5f + place.x / screen.x, 0.5f + place.y / screen.y, 0, 0));
    material.Set("_ScreenRate", screen.y / screen.x);
}

void MathSinScript::fly(float inStep)
{
    // The angle needs about 89 steps to its end, and the size falls from 50 to below 0 in roughly
    // 91, so the figure is complete just before the flight ends.
    m_count = std::min(m_count + 0.07f * inStep, LAST_ANGLE);
    m_sizeOfHole = std::min(m_sizeOfHole + 0.01f * inStep, FLYING_HOLE);
    m_posCount -= m_accPos * inStep;
    m_accPos += 0.0077f * inStep;
}

void MathSinScript::settle(float inStep)
{
    // From 0.1 the hole needs about 30 steps to open past 1, or 10 to close.
    m_sizeOfHole += (ScoutScuccessFlag ? 0.03f : -0.01f) * inStep;
    if (m_sizeOfHole > 1 || m_sizeOfHole < 0) {
        CanCalculateFlag = false;
        GetGameObject().SetActive(false);
    }
    // Emptied before the call, so the next step doesn't call it again, and the callback may set a
    // new one.
    if (const std::function<void()> callback = std::exchange(m_callback, {}))
        callback();
}

}
