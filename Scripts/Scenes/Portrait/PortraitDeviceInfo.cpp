/*
 * Polls the device's clock and battery at every update, but rewrites texts only when the minute,
 * the battery level or the charging state has changed. Initialize() must come first: it fixes the
 * hour format, invalidates the remembered values and runs one update so that the display is filled
 * at once. The date's make-up depends on the language, while the digits of day, hour and minute
 * are written in the invariant culture.
 */
#include "Scripts/Scenes/Portrait/PortraitDeviceInfo.h"

#include "Engine/Core/Strings.h"
#include "Engine/Data/Culture.h"
#include "Engine/Device/DeviceClock.h"
#include "Engine/Device/Phone.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(PortraitDeviceInfo, m_monthText, m_dayText, m_dayOfWeekText, m_hourText, m_minuteText, m_amPmGO, m_amText,
     m_pmText, m_batteryMeterImage, m_batteryChargingGo, m_batteryLevelText, m_portraitUiDisabledButton)

namespace {

constexpr int NOON = 12;

// As the language writes a time, but always with two digits: "HH" or "hh".
std::string hourFormat()
{
    // The first h or H of the pattern decides: "h:mm tt" gives "hh", "HH:mm" gives "HH". A pattern
    // with neither makes at() throw.
    constexpr std::string_view LETTERS = "hH";
    const std::string& pattern = LocalizeCultureUtil::CurrentDateTimeFormat().ShortTimePattern();
    return std::string(2, pattern.at(pattern.find_first_of(LETTERS)));
}

bool isCharging() { return Phone::Current().battery == BatteryState::Charging; }

}

void PortraitDeviceInfo::Initialize()
{
    m_hourFormat = hourFormat();
    SetActiveSafe(m_amPmGO, LocalizeCultureUtil::Is12HourClock());
    m_portraitUiDisabledButton->GetGameObject().SetActive(true);
    m_shownMinute = {};
    // No level equals this, as update() clamps to 0 and above, so the battery is drawn in any
    // case.
    m_lastBatteryLevel = -1;
    update();
}

void PortraitDeviceInfo::update()
{
    const DateTime now = DeviceNow();
    // Compared for inequality, not for later, so a clock that is set back is followed too. From
    // 12:34:59 to 12:35:00 the floor changes and the texts are rewritten once.
    if (const auto minute = std::chrono::floor<std::chrono::minutes>(now); minute != m_shownMinute) {
        updateDateTime(now);
        m_shownMinute = minute;
    }
    // An unknown level of -1 thus appears as an empty meter with 0 percent.
    const float level = std::max(Phone::Current().batteryLevel, 0.f); // below 0: the device doesn't tell
    if (level != m_lastBatteryLevel || isCharging() != m_isCharging) {
        m_lastBatteryLevel = level;
        m_isCharging = isCharging();
        updateBatteryDisplay();
    }
}

void PortraitDeviceInfo::updateDateTime(DateTime inNow)
{
    writeDate(inNow);
    m_hourText->SetText(Culture::Invariant().Write(inNow, m_hourFormat));
    m_minuteText->SetText(Culture::Invariant().Write(inNow, "mm"));
    if (!LocalizeCultureUtil::Is12HourClock())
        return;
    // Hours 0 to 11 are the morning; 12, at noon, already lights the other text.
    const bool isMorning = DateTimeParts(inNow).hour < NOON;
    if (m_amText)
        m_amText->SetColor(isMorning ? AM_PM_ACTIVE_COLOR : AM_PM_INACTIVE_COLOR);
    if (m_pmText)
        m_pmText->SetColor(isMorning ? AM_PM_INACTIVE_COLOR : AM_PM_ACTIVE_COLOR);
}

void PortraitDeviceInfo::writeDate(DateTime inNow)
{
    const Culture& culture = LocalizeCultureUtil::CurrentDateTimeFormat();
    const std::string day = Culture::Invariant().Write(inNow, "dd");
    // The one branch that writes m_dayText, which therefore has to exist in that layout. A
    // language that fits no branch leaves the date's texts as they are.
    if (MorvekSpecifics::IsPortraitClockJapaneseStyle()) {
        m_monthText->SetText(culture.Write(inNow, "MM"));
        m_dayText->SetText(day);
        m_dayOfWeekText->SetText(culture.Write(inNow, "ddd"));
    } else if (MorvekLocalizeUtils::IsEnglishLanguage()) {
        // An abbreviation may bring its own dot, which would double the one in the format: "Sep."
        // on the 5th becomes "Sep" and then "Sep.05".
        m_monthText->SetText(Format("{}.{}", Strings::Replace(culture.Write(inNow, "MMM"), ".", ""), day));
        m_dayOfWeekText->SetText(culture.Write(inNow, "ddd"));
    } else if (MorvekLocalizeUtils::IsTaiwaneseLanguage()) {
        m_monthText->SetText(Format(LocalizationKeys::SCENE::PORTRAIT::DATE_FORMAT, culture.Write(inNow, "MM"), day));
        m_dayOfWeekText->SetText(culture.Write(inNow, "dddd"));
    }
}

void PortraitDeviceInfo::updateBatteryDisplay()
{
    // Rounded before it is compared, so colour and number agree: 0.204 gives 20 and the warning,
    // 0.206 gives 21 and the normal colour. Charging outranks both.
    const int percent = int(std::nearbyint(m_lastBatteryLevel * 100));
    m_batteryMeterImage->SetFill(m_lastBatteryLevel);
    m_batteryLevelText->SetText(std::to_string(percent) + LocalizationKeys::COMMON::TEXT::PERCENT.Text());
    m_batteryChargingGo->SetActive(m_isCharging);
    m_batteryMeterImage->SetColor(m_isCharging                              ? CHARGING_COLOR
                                      : percent > BATTERY_WARNING_THRESHOLD ? NOT_CHARGING_COLOR
                                                                            : WARNING_COLOR);
}

}
