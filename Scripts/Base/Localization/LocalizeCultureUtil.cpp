/*
 * Turns server times into the times that players see, with the current language deciding on
 * conversion and clock style.
 */
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"

#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"

namespace Morvek {

DateTime LocalizeCultureUtil::ConvertToLocalTime(DateTime inDateTime)
{
    // Noon in Japan is 03:00 UTC, so a device at UTC+1 shows 04:00.
    return MorvekLocalizeUtils::IsJapaneseLanguage() ? inDateTime : ToDeviceTime(inDateTime, JAPAN_UTC_OFFSET);
}

DateTime LocalizeCultureUtil::ParseAsLocalTime(std::string_view inDateTimeString)
{
    return ConvertToLocalTime(ReadDateTime(inDateTimeString));
}

const Culture& LocalizeCultureUtil::CurrentDateTimeFormat() { return Localization::CurrentCulture(); }

// In a time pattern, a small h is the hour of a 12-hour clock and a capital H that of a 24-hour
// one, so the case matters.
bool LocalizeCultureUtil::Is12HourClock() { return CurrentDateTimeFormat().ShortTimePattern().contains('h'); }

std::string LocalizeCultureUtil::GetLimitTime(std::string_view inDateTimeString)
{
    namespace Terms = LocalLocalizationKeys::SCENE::LINKAGE;
    const DateTime time = ParseAsLocalTime(inDateTimeString);
    // The invariant culture keeps the written date and time independent of the current language's
    // culture.
    const Culture& culture = Culture::Invariant();
    return Format(Terms::PUBLISH_TAKEOVER_CODE_LIMIT_AT,
                  culture.Write(time, Terms::PUBLISH_TAKEOVER_CODE_LIMIT_AT_DATE),
                  culture.Write(time, Terms::PUBLISH_TAKEOVER_CODE_LIMIT_AT_TIME));
}

}
