#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
}

namespace Morvek {

// A bar of what is there, over a lighter one of what would be gained. Its owner fills the two images. View:
// Controls/Meter.
class MorvekMeter : public Component {
    COMPONENT(MorvekMeter, Component)
public:
    Image& MeterMainImage() const;
    Image& MeterGainImage() const;
    void ShowMainImage();
    void HideMainImage();
    void ShowGainImage();
    void HideGainImage();

protected:
    void awake() override;
    void paintMain(MorvekColorMeterEnum inType);
    void paintGain(MorvekColorMeterEnum inType);

private:
    MorvekColorMeterEnum m_meterTypeEnum = MorvekColorMeterEnum::Empty; // its colours at first; Empty: the view's
    Ref<Image> m_meterMainImage;
    Ref<Image> m_meterGainImage;
};

// Coloured by how badly a sword is hurt. View: Controls/LifeMeter.
class MorvekLifeMeter final : public MorvekMeter {
    COMPONENT(MorvekLifeMeter, MorvekMeter)
public:
    void SetLife(int inInjury);
};

}
