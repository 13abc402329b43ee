/*
 * Keeps a text on the map upright and within a range of sizes, working from onTransformUpdated()
 * after each placing and again from the setter concerned.
 */
#include "Scripts/Scenes/Walk/Map/OnMapText.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(OnMapText, m_text, m_keepUpper, m_enableLossyScaleRange, m_lossyScaleRangeMin, m_lossyScaleRangeMax)

std::string OnMapText::Text() const { return m_text ? m_text->GetText() : std::string(); }

void OnMapText::SetText(std::string_view inText)
{
    if (m_text)
        m_text->SetText(inText);
}

void OnMapText::SetKeepUpper(bool inIsKeeping)
{
    m_keepUpper = inIsKeeping;
    turnUp();
}

// inMin must not exceed inMax, as std::clamp() requires.
void OnMapText::SetLossyScaleRange(bool inIsEnabled, float inMin, float inMax)
{
    m_enableLossyScaleRange = inIsEnabled;
    m_lossyScaleRangeMin = inMin;
    m_lossyScaleRangeMax = inMax;
    clampScale();
}

void OnMapText::onTransformUpdated()
{
    turnUp();
    clampScale();
}

// The map itself is never turned: its camera is.
void OnMapText::turnUp()
{
    if (!m_keepUpper)
        return GetTransform().SetLocalAngles({});
    // On a map that is no WalkMap the angle is 0.
    const auto* const map = dynamic_cast<const WalkMap*>(Map());
    SetRotationAngle(map ? map->MapCamera().GetTransform().LocalAngles().y : 0);
}

void OnMapText::clampScale()
{
    if (!m_enableLossyScaleRange)
        return;
    const float scale = GetTransform().ToWorld().Direction({1, 0, 0}).Length();
    const float wanted = std::clamp(scale, m_lossyScaleRangeMin, m_lossyScaleRangeMax);
    // The local scale changes by the ratio: at 1.2 with a maximum of 0.6 it is halved. A scale of
    // 0 has no ratio and stays 0.
    if (wanted != scale)
        GetTransform().SetLocalScale(scale > 0 ? GetTransform().LocalScale() * (wanted / scale) : Vec3::ZERO);
}

}
