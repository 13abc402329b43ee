/*
 * Colours the two images of a meter from the shared palette. awake() paints both in the type that
 * the view names, and subclasses repaint them through paintMain and paintGain. While there is no
 * palette, painting leaves the images alone, and the colour comes with the next paint call after
 * it is loaded.
 */
#include "Scripts/Widgets/Meters/MorvekMeter.h"

#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekMeter, m_meterTypeEnum, m_meterMainImage, m_meterGainImage)
VIEW(MorvekLifeMeter)

namespace {

// None before the palette is loaded: the meter keeps the colours of its view.
const MorvekColor::MeterColorData* colorsOf(MorvekColorMeterEnum inType)
{
    const Ref<ColorManager> colors = ColorManager::Instance();
    if (!colors || !colors->MorvekColor)
        return nullptr;
    // Unlike an absent palette, a loaded one that lacks the type throws.
    const auto* const found = colors->GetMeterColor(inType);
    return found ? found : throw std::out_of_range(Format("The palette has no meter colour {}", int(inType)));
}

}

void MorvekMeter::awake()
{
    if (m_meterTypeEnum == MorvekColorMeterEnum::Empty)
        return;
    paintMain(m_meterTypeEnum);
    paintGain(m_meterTypeEnum);
}

Image& MorvekMeter::MeterMainImage() const { return *m_meterMainImage; }
Image& MorvekMeter::MeterGainImage() const { return *m_meterGainImage; }
void MorvekMeter::ShowMainImage() { m_meterMainImage->SetEnabled(true); }
void MorvekMeter::HideMainImage() { m_meterMainImage->SetEnabled(false); }
void MorvekMeter::ShowGainImage() { m_meterGainImage->SetEnabled(true); }
void MorvekMeter::HideGainImage() { m_meterGainImage->SetEnabled(false); }

void MorvekMeter::paintMain(MorvekColorMeterEnum inType)
{
    if (const auto* const colors = colorsOf(inType))
        m_meterMainImage->SetColor(colors->MainColor);
}

void MorvekMeter::paintGain(MorvekColorMeterEnum inType)
{
    if (const auto* const colors = colorsOf(inType))
        m_meterGainImage->SetColor(colors->GainColor);
}

void MorvekLifeMeter::SetLife(int inInjury)
{
    using enum MorvekColorMeterEnum;
    constexpr std::array BY_INJURY {LifeNormal, LifeMinor, LifeMedium, LifeSerious, LifeDeath};
    // The cast makes a negative injury huge, so -1 falls outside the table just as 5 does, and
    // both give LifeNormal; 2 gives LifeMedium.
    paintMain(size_t(inInjury) < BY_INJURY.size() ? BY_INJURY[size_t(inInjury)] : LifeNormal);
}

}
