#pragma once

#include "Engine/UI/Controls/Slider.h"
#include "Scripts/Widgets/Buttons/RepeatTimer.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Button;
class ScrollView;
}

namespace Morvek {

// A slider between a minus and a plus button, which step again and again while they are held. In a list, a finger that
// goes up or down scrolls. View: Controls/Slider.
class MorvekSlider final : public Slider, public IBeginDrag {
    COMPONENT(MorvekSlider, Slider)
public:
    int ValueByInt() const { return int(Value()); }
    // The new value isn't told to those who listen.
    void UpdateSlider(float inMinValue, float inMaxValue, float inValue);
    // The same, and nothing of it can be used until the next UpdateSlider.
    void SetFixedValue(float inMinValue, float inMaxValue, float inValue);
    void SetGaugeColor(Color inColor);

    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnBeginDrag(PointerEvent& inEvent) override;

protected:
    void awake() override;
    void onEnable() override;
    void onDisable() override;
    void update() override;

private:
    void listenTo(Button& inButton, float inStep);
    void step(float inStep);
    void refreshButtons();
    Ref<ScrollView> listAround() const; // that goes up and down

    MorvekColorSliderEnum m_sliderTypeEnum = MorvekColorSliderEnum::Empty; // the gauge's colour, unless it is set
    OptionalRef<Button> m_plusButton;
    OptionalRef<Button> m_minusButton;
    float m_numOfStep = 1;

    bool m_isFixed = false;
    float m_valueBeforePress = 0;
    Ref<Button> m_heldButton;
    float m_heldStep = 0;
    RepeatTimer m_repeat;
};

}
