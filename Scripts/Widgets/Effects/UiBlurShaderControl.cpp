/*
 * Keeps a blur factor and a distortion and passes them to a material that belongs to this image
 * alone. The setters clamp and store a value at any time, but before start there is no material to
 * write to. Once start has made the copy, it writes whatever has been stored until then. Clips go
 * through the same setters, so their values are clamped too.
 */
#include "Scripts/Widgets/Effects/UiBlurShaderControl.h"

#include "Engine/Animation/AnimatedProperty.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(UiBlurShaderControl, m_factor, m_distortion)

namespace {

constexpr std::string_view FACTOR_PROPERTY_ID = "_Factor";
constexpr std::string_view DISTORTION_PROPERTY_ID = "_BumpAmt";

// An animated object must carry this component itself, as the result is used without a check.
UiBlurShaderControl& blurOf(GameObject& inObject) { return *inObject.GetComponent<UiBlurShaderControl>(); }

constexpr AnimatedProperty FACTOR {[](GameObject& object) { return blurOf(object).Factor(); },
                                   [](GameObject& object, float value) { blurOf(object).SetFactor(value); }};
// Clips give floats, and the cast drops the fraction: 12.9 sets 12, and 200 is then clamped to
// 128.
constexpr AnimatedProperty DISTORTION {
    [](GameObject& object) { return float(blurOf(object).Distortion()); },
    [](GameObject& object, float value) { blurOf(object).SetDistortion(int(value)); }};

[[maybe_unused]] const bool s_areAnimated =
    AnimatedProperty::Register("blurFactor", FACTOR) && AnimatedProperty::Register("blurDistortion", DISTORTION);

}

void UiBlurShaderControl::start()
{
    const auto image = GetComponent<Image>();
    if (!image || !image->GetMaterial())
        return;
    // Writing to the shared material would change the blur of every image that uses it.
    m_material = image->GetMaterial()->Copy();
    image->SetMaterial(m_material);
    updateMaterial();
}

void UiBlurShaderControl::onDestroy() { Destroy(m_material); }

void UiBlurShaderControl::SetFactor(float inFactor)
{
    m_factor = std::clamp(inFactor, FACTOR_MIN, FACTOR_MAX);
    updateMaterial();
}

void UiBlurShaderControl::SetDistortion(int inDistortion)
{
    m_distortion = std::clamp(inDistortion, DISTORTION_MIN, DISTORTION_MAX);
    updateMaterial();
}

void UiBlurShaderControl::updateMaterial()
{
    if (!m_material)
        return;
    m_material->Set(FACTOR_PROPERTY_ID, m_factor);
    m_material->Set(DISTORTION_PROPERTY_ID, m_distortion);
}

}
