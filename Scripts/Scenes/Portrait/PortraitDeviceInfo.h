#pragma once

#include "Engine/Data/DateTime.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
}

namespace Morvek {

class MorvekText;

// The device's own clock, date and battery, beside the secretary. There are two layouts, of which the language chooses
// one: the other never begins.
class PortraitDeviceInfo final : public Component {
    COMPONENT(PortraitDeviceInfo, Component)
public:
    static constexpr Color NOT_CHARGING_COLOR {1, 1, 1, 1};
    static constexpr Color CHARGING_COLOR {0.424f, 0.722f, 0.216f, 1};
    static constexpr Color WARNING_COLOR {0.824f, 0.247f, 0.247f, 1};
    static constexpr int BATTERY_WARNING_THRESHOLD = 20; // percent
    static constexpr Color AM_PM_ACTIVE_COLOR {1, 1, 1, 1};
    static constexpr Color AM_PM_INACTIVE_COLOR {178 / 255.f, 177 / 255.f, 171 / 255.f, 1};

    void Initialize();
    const Ref<Button>& PortraitUiDisabledButton() const { return m_portraitUiDisabledButton; }

protected:
    void update() override;

private:
    void updateDateTime(DateTime inNow);
    void writeDate(DateTime inNow);
    void updateBatteryDisplay();

    Ref<MorvekText> m_monthText; // with the day, but for the Japanese layout
    OptionalRef<MorvekText> m_dayText;
    Ref<MorvekText> m_dayOfWeekText;
    Ref<MorvekText> m_hourText;
    Ref<MorvekText> m_minuteText;
    OptionalRef<GameObject> m_amPmGO;
    OptionalRef<MorvekText> m_amText;
    OptionalRef<MorvekText> m_pmText;
    Ref<Image> m_batteryMeterImage;
    Ref<GameObject> m_batteryChargingGo;
    Ref<MorvekText> m_batteryLevelText;
    Ref<Button> m_portraitUiDisabledButton; // sends the menu away

    float m_lastBatteryLevel = 0;
    bool m_isCharging = false;
    std::chrono::local_time<std::chrono::minutes> m_shownMinute;
    std::string m_hourFormat;
};

}
