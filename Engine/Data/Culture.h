#pragma once

#include "Engine/Data/DateTime.h"

namespace Engine {

// How people of one language write dates and times: names of months and days, designators, usual patterns.
class Culture {
public:
    // By a language code: "ja", "en", "zh-tw". The empty code gives the invariant culture, which machines read.
    // Cultures live as long as the program.
    static const Culture& Of(const std::string& inCode);
    static const Culture& Invariant() { return Of({}); }

    // Letters of a pattern: yyyy yy MMMM MMM MM M dddd ddd dd d HH H hh h mm m ss s fff tt; text between quotes and
    // what follows a backslash stands for itself. An empty pattern gives the short date and the long time.
    std::string Write(DateTime inTime, std::string_view inPattern) const;

    // With the usual marks between the groups of digits: "12,345.60".
    std::string WriteNumber(double inNumber, int inDecimals = 0) const;
    // As people sort names: below 0 when the first text comes first.
    int Compare(std::string_view inOne, std::string_view inOther) const;

    const std::string& ShortDatePattern() const { return m_shortDatePattern; }
    const std::string& ShortTimePattern() const { return m_shortTimePattern; }
    const std::string& LongTimePattern() const { return m_longTimePattern; }

private:
    explicit Culture(const std::string& inCode);
    void writeField(std::string& outText, const DateTimeParts& inParts, char inLetter, size_t inCount) const;

    std::string m_locale;
    std::string m_shortDatePattern;
    std::string m_shortTimePattern;
    std::string m_longTimePattern;
    std::vector<std::string> m_months, m_shortMonths; // from January
    std::vector<std::string> m_days, m_shortDays;     // from Sunday
    std::vector<std::string> m_designators;           // before and after noon
};

// The language that the device is set to, as a code: "ja", "zh-Hant". Who plays the device may set it, also as a locale
// ("zh_TW").
std::string DeviceLanguage();
void SetDeviceLocale(std::string inLocale);

}
