#pragma once

#include "Engine/UI/Controls/Slider.h"
#include "Scripts/Widgets/Buttons/RepeatTimer.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class ListScroll;

// A slider that keeps the swipe list around it still while it is held.
class QuantityPickerSlider final : public Slider {
    COMPONENT(QuantityPickerSlider, Slider)
public:
    void Initialize(ListScroll& inPageScroll);

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;

private:
    OptionalRef<ListScroll> m_pageScroll;
};

// How many of something to use or to buy, from 1 up. View: Controls/QuantityPicker.
class QuantityPicker final : public Component {
    COMPONENT(QuantityPicker, Component)
public:
    static constexpr int MIN_VALUE = 1;
    static constexpr int ADD_VALUE = 1, SUB_VALUE = 1; // at each step of a button

    void Initialize(); // once
    // Begins at 1 again. With nothing to choose, the slider is hidden.
    void InitializeValue(int inMaxValue);

    int Value() const { return int(m_slider->Value()); }
    bool isValueMax() const;
    QuantityPickerSlider& SliderUI() const { return *m_slider; }

    // Of the count, and of the maximum behind it.
    Color NumeratorColor() const;
    void SetNumeratorColor(Color inColor);
    Color DenominatorColor() const;
    void SetDenominatorColor(Color inColor);

protected:
    void update() override;
    void onDisable() override { m_repeat.Stop(); }

private:
    void initializeButtonOperation(Button& inButton, int inStep);
    void setQuantityCount(int inCount);
    void onValueChanged();

    Ref<Text> m_quantityNumText;
    Ref<Text> m_maxNumText;
    Ref<Button> m_addButton;
    Ref<Button> m_subButton;
    Ref<QuantityPickerSlider> m_slider;
    bool m_enableLongPush = false; // a button that is held steps again and again
    float m_pressTime = 0;         // until it begins to; a shorter press is a tap
    float m_repeatTime = 0;

    RepeatTimer m_repeat;
    int m_heldStep = 0;
};

}
