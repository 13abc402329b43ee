#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class MorvekNormalButton;
class NumberPickerTouchAndFlickCircle;

// One column of a number picker. Its up and down buttons each carry a NumberPickerLongPress.
class NumberPickerDigit final : public Component {
    COMPONENT(NumberPickerDigit, Component)
public:
    Ref<Text> DigitText;
    Ref<Button> DigitButton; // opens the dial
    Ref<MorvekNormalButton> UpButton;
    Ref<MorvekNormalButton> DownButton;

    void SetButtonActive(bool inCanGoUp, bool inCanGoDown);
};

// A number of up to three digits, each set by buttons above and below it, or on a dial that opens over it. All pickers
// of a screen share one dial. Views: Controls/NumberPicker, Controls/NumberDial.
class NumberPickerController final : public Component {
    COMPONENT(NumberPickerController, Component)
public:
    static constexpr int MIN = 0;
    static constexpr int MAX = 999;
    static constexpr int DIGIT_LENGTH = 3;

    // Hidden until Initialize. A picker that stands in a view needs no Create.
    static NumberPickerController& Create(GameObject& inPrefab, GameObject& inParent, Vec3 inPosition = {});
    // May be called again with other bounds. Of a maximum below the minimum, the minimum holds.
    void Initialize(int inInitValue, int inMinValue, int inMaxValue, int inDigitLength = DIGIT_LENGTH);
    void SetupTouchAndFlickCircle(NumberPickerTouchAndFlickCircle& inCircle);

    int Value() const { return m_updateValue.Value(); }
    void SetValue(int inValue); // kept within the bounds
    const ObservableValue<int>& UpdateValueObservable() const { return m_updateValue; }

    // All buttons and the dial, whatever the bounds allow: after enabling, call UpdateButton.
    void SetPickerEnabled(bool inIsEnabled);
    // Locks the buttons that the bounds leave no room for.
    void UpdateButton();

    // For the dial. Places count from 0, the ones.
    Text& DigitText(int inPlace) const;
    std::pair<int, int> GetMinMaxDigit(int inPlace) const;
    void SetTextToNum(); // the value is what the digits show

protected:
    void awake() override;

private:
    std::vector<Ref<NumberPickerDigit>> m_digits; // from the ones up
    int m_minValue = MIN;
    int m_maxValue = MAX;
    ObservableValue<int> m_updateValue;
};

}
