#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Graphic;
class HitArea;
class RectTransform;
class Text;
}

namespace Morvek {

class NumberPickerController;

// The dial of a number picker: ten digits around the one that is being set, 0 at the top and on clockwise. The digit
// towards which the finger stands is taken when it lifts. It fills the screen and is hidden between uses.
// View: Controls/NumberDial.
class NumberPickerTouchAndFlickCircle final : public Component {
    COMPONENT(NumberPickerTouchAndFlickCircle, Component)
public:
    // In button mode it was opened by a tap and waits for another, which counts on the dial only.
    void Open(NumberPickerController& inController, int inPlace, bool inIsButtonMode);
    void SetScale(float inScale);
    void SetBackgroundMask(bool inIsShown);

protected:
    void update() override;
    void onDisable() override;

private:
    std::optional<int> digitUnderPointer() const; // none also for one that can't be chosen
    void show(std::optional<int> inDigit);

    Ref<Graphic> m_backdrop;
    Ref<RectTransform> m_moveCircle;
    Ref<HitArea> m_dialArea;
    Ref<HitArea> m_centreArea;                // chooses nothing
    std::vector<Ref<GameObject>> m_selectOn;  // by digit: it is about to be chosen
    std::vector<Ref<GameObject>> m_selectOff; // by digit: it can't be chosen
    OptionalRef<Text> m_centreText;           // repeats the digit that the dial covers

    Ref<NumberPickerController> m_controller;
    Ref<Text> m_num;
    int m_oldSelectNum = 0;
    bool m_isButtonMode = false;
    int64_t m_openedFrame = 0;
    int m_backActionId = 0;
};

}
