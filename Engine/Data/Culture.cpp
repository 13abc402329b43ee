#include "Engine/Data/Culture.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"

#include <unicode/ucol.h>
#include <unicode/udat.h>
#include <unicode/uloc.h>
#include <unicode/unum.h>
#include <unicode/ustring.h>

namespace Engine {

namespace {

std::string toUtf8(const UChar* inText, int32_t inLength)
{
    std::string text(size_t(inLength) * 3, '\0');
    int32_t length = 0;
    UErrorCode status = U_ZERO_ERROR;
    u_strToUTF8(text.data(), int32_t(text.size()), &length, inText, inLength, &status);
    text.resize(size_t(length));
    return text;
}

struct Closer {
    void operator()(UDateFormat* inFormat) const { udat_close(inFormat); }
};
using DateFormat = std::unique_ptr<UDateFormat, Closer>;

DateFormat openFormat(const std::string& inLocale, UDateFormatStyle inDate, UDateFormatStyle inTime)
{
    UErrorCode status = U_ZERO_ERROR;
    DateFormat format(udat_open(inTime, inDate, inLocale.c_str(), nullptr, 0, nullptr, 0, &status));
    if (U_FAILURE(status))
        throw std::runtime_error("No date formats for the language " + inLocale);
    return format;
}

// The library's pattern in the letters of this class: years are always written whole, and every blank is a plain one.
std::string readPattern(const DateFormat& inFormat)
{
    std::array<UChar, 128> buffer;
    UErrorCode status = U_ZERO_ERROR;
    const int32_t length = udat_toPattern(inFormat.get(), false, buffer.data(), int32_t(buffer.size()), &status);
    std::string pattern;
    for (int32_t i = 0; i < length; ++i) {
        const UChar letter = buffer[size_t(i)];
        if (letter == 'y') {
            if (!pattern.ends_with("yyyy"))
                pattern += "yyyy";
        } else if (letter == 'a' || letter == 'B') {
            pattern += "tt";
        } else if (letter == u'\u202f' || letter == u'\u00a0') {
            pattern += ' ';
        } else {
            pattern += toUtf8(&letter, 1);
        }
    }
    return pattern;
}

std::vector<std::string> readSymbols(const DateFormat& inFormat, UDateFormatSymbolType inType, int32_t inFirst)
{
    std::vector<std::string> symbols;
    for (int32_t i = inFirst; i < udat_countSymbols(inFormat.get(), inType); ++i) {
        std::array<UChar, 64> buffer;
        UErrorCode status = U_ZERO_ERROR;
        const int32_t length =
            udat_getSymbols(inFormat.get(), inType, i, buffer.data(), int32_t(buffer.size()), &status);
        symbols.push_back(toUtf8(buffer.data(), length));
    }
    return symbols;
}

std::string toLocale(std::string inCode)
{
    if (inCode.empty())
        return "en_US_POSIX";
    std::ranges::replace(inCode, '-', '_');
    return inCode;
}

Static<std::string> s_deviceLocale;

}

const Culture& Culture::Of(const std::string& inCode)
{
    static std::map<std::string, Culture> s_cultures;
    if (const auto known = Find(s_cultures, inCode))
        return *known;
    return s_cultures.emplace(inCode, Culture(inCode)).first->second;
}

Culture::Culture(const std::string& inCode) : m_locale(toLocale(inCode))
{
    const DateFormat shortFormat = openFormat(m_locale, UDAT_SHORT, UDAT_NONE);
    m_shortDatePattern = inCode.empty() ? "MM/dd/yyyy" : readPattern(shortFormat);
    m_shortTimePattern = inCode.empty() ? "HH:mm" : readPattern(openFormat(m_locale, UDAT_NONE, UDAT_SHORT));
    m_longTimePattern = inCode.empty() ? "HH:mm:ss" : readPattern(openFormat(m_locale, UDAT_NONE, UDAT_MEDIUM));
    m_months = readSymbols(shortFormat, UDAT_MONTHS, 0);
    m_shortMonths = readSymbols(shortFormat, UDAT_SHORT_MONTHS, 0);
    m_days = readSymbols(shortFormat, UDAT_WEEKDAYS, 1);
    m_shortDays = readSymbols(shortFormat, UDAT_SHORT_WEEKDAYS, 1);
    m_designators = readSymbols(shortFormat, UDAT_AM_PMS, 0);
}

std::string Culture::Write(DateTime inTime, std::string_view inPattern) const
{
    if (inPattern.empty())
        return Write(inTime, m_shortDatePattern + ' ' + m_longTimePattern);

    const DateTimeParts parts(inTime);
    std::string text;
    for (size_t i = 0; i < inPattern.size();) {
        const char letter = inPattern[i];
        if (letter == '\'' || letter == '"') {
            const size_t end = std::min(inPattern.find(letter, i + 1), inPattern.size());
            text += inPattern.substr(i + 1, end - i - 1);
            i = end + 1;
        } else if (letter == '\\' && i + 1 < inPattern.size()) {
            text += inPattern[i + 1];
            i += 2;
        } else {
            const size_t end = std::min(inPattern.find_first_not_of(letter, i), inPattern.size());
            writeField(text, parts, letter, end - i);
            i = end;
        }
    }
    return text;
}

std::string Culture::WriteNumber(double inNumber, int inDecimals) const
{
    const std::string locale = m_locale == "en_US_POSIX" ? "en" : m_locale; // the library's POSIX doesn't group digits
    UErrorCode status = U_ZERO_ERROR;
    UNumberFormat* const format = unum_open(UNUM_DECIMAL, nullptr, 0, locale.c_str(), nullptr, &status);
    unum_setAttribute(format, UNUM_FRACTION_DIGITS, inDecimals);
    unum_setAttribute(format, UNUM_ROUNDING_MODE, UNUM_ROUND_HALFUP);
    std::array<UChar, 400> text;
    const int32_t length = unum_formatDouble(format, inNumber, text.data(), int32_t(text.size()), nullptr, &status);
    unum_close(format);
    return toUtf8(text.data(), length);
}

int Culture::Compare(std::string_view inOne, std::string_view inOther) const
{
    UErrorCode status = U_ZERO_ERROR;
    UCollator* const collator = ucol_open(m_locale.c_str(), &status);
    const int order = ucol_strcollUTF8(collator, inOne.data(), int32_t(inOne.size()), inOther.data(),
                                       int32_t(inOther.size()), &status);
    ucol_close(collator);
    return order;
}

void Culture::writeField(std::string& outText, const DateTimeParts& inParts, char inLetter, size_t inCount) const
{
    const auto number = [&](int value) { outText += Format("{:0{}}", value, std::min<size_t>(inCount, 2)); };
    switch (inLetter) {
    case 'y':
        outText +=
            inCount > 2 ? Format("{:0{}}", inParts.year, inCount) : Format("{:0{}}", inParts.year % 100, inCount);
        break;
    case 'M':
        if (inCount < 3)
            number(inParts.month);
        else
            outText += (inCount == 3 ? m_shortMonths : m_months)[size_t(inParts.month - 1)];
        break;
    case 'd':
        if (inCount < 3)
            number(inParts.day);
        else
            outText += (inCount == 3 ? m_shortDays : m_days)[size_t(inParts.weekday)];
        break;
    case 'H':
        number(inParts.hour);
        break;
    case 'h':
        number(inParts.hour % 12 == 0 ? 12 : inParts.hour % 12);
        break;
    case 'm':
        number(inParts.minute);
        break;
    case 's':
        number(inParts.second);
        break;
    case 'f':
        outText += Format("{:03}", inParts.millisecond).substr(0, inCount);
        break;
    case 't':
        outText += m_designators[inParts.hour < 12 ? 0 : 1];
        break;
    default:
        outText.append(inCount, inLetter);
    }
}

std::string DeviceLanguage()
{
    const std::string locale = s_deviceLocale->empty() ? uloc_getDefault() : *s_deviceLocale;
    std::array<char, ULOC_FULLNAME_CAPACITY> full {};
    std::array<char, ULOC_LANG_CAPACITY> language {};
    std::array<char, ULOC_SCRIPT_CAPACITY> script {};
    UErrorCode status = U_ZERO_ERROR;
    uloc_addLikelySubtags(locale.c_str(), full.data(), int32_t(full.size()), &status);
    uloc_getLanguage(full.data(), language.data(), int32_t(language.size()), &status);
    uloc_getScript(full.data(), script.data(), int32_t(script.size()), &status);
    if (U_FAILURE(status))
        return {};
    if (std::string_view(script.data()).starts_with("Han")) // Hant or Hans; Cantonese and its like are written so, too
        return Format("zh-{}", script.data());
    const std::string code = language.data();
    return code == "nb" || code == "nn" ? "no" : code;
}

void SetDeviceLocale(std::string inLocale) { *s_deviceLocale = std::move(inLocale); }

}
