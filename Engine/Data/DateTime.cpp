#include "Engine/Data/DateTime.h"

#include "Engine/Core/Strings.h"

#include <ctime>

namespace Engine {

using namespace std::chrono;

DateTimeParts::DateTimeParts(DateTime inTime)
{
    const local_days date = floor<days>(inTime);
    const year_month_day calendar(date);
    const hh_mm_ss time(inTime - date);
    year = int(calendar.year());
    month = int(unsigned(calendar.month()));
    day = int(unsigned(calendar.day()));
    hour = int(time.hours().count());
    minute = int(time.minutes().count());
    second = int(time.seconds().count());
    millisecond = int(time.subseconds().count());
    weekday = int(std::chrono::weekday(date).c_encoding());
}

DateTime DateTimeParts::Join() const
{
    const year_month_day calendar {std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    return local_days(calendar) + hours(hour) + minutes(minute) + seconds(second) + milliseconds(millisecond);
}

namespace {

class Reader {
public:
    explicit Reader(std::string_view inText) : m_rest(inText) { }

    bool IsAtEnd() const { return m_rest.empty(); }
    bool Take(std::string_view inAnyOf)
    {
        if (m_rest.empty() || !inAnyOf.contains(m_rest.front()))
            return false;
        m_rest.remove_prefix(1);
        return true;
    }
    // Digits, at most so many; -1 when there are none.
    int Number(size_t inMaxDigits)
    {
        int number = -1;
        const auto [end, error] =
            std::from_chars(m_rest.data(), m_rest.data() + std::min(inMaxDigits, m_rest.size()), number);
        if (error != std::errc() || number < 0)
            return -1;
        m_rest.remove_prefix(size_t(end - m_rest.data()));
        return number;
    }
    int Fraction()
    {
        int thousandths = 0;
        int digit = 0;
        for (int weight = 100; (digit = Number(1)) >= 0; weight /= 10)
            thousandths += digit * weight;
        return thousandths;
    }

private:
    std::string_view m_rest;
};

bool readDate(Reader& ioText, DateTimeParts& outParts)
{
    const int first = ioText.Number(4);
    if (first < 0 || !ioText.Take("-/"))
        return false;
    const int second = ioText.Number(2);
    if (second < 0 || !ioText.Take("-/"))
        return false;
    const int third = ioText.Number(4);
    const bool isYearLast = first <= 12 && third > 31;
    outParts.year = isYearLast ? third : first;
    outParts.month = isYearLast ? first : second;
    outParts.day = isYearLast ? second : third;
    // The calendar's type keeps only eight bits of a day.
    return outParts.year >= 1 && outParts.day <= 31
        && year_month_day(year(outParts.year), month(unsigned(outParts.month)), day(unsigned(outParts.day))).ok();
}

bool readTime(Reader& ioText, DateTimeParts& outParts)
{
    outParts.hour = ioText.Number(2);
    if (outParts.hour < 0 || outParts.hour > 23 || !ioText.Take(":"))
        return false;
    outParts.minute = ioText.Number(2);
    if (outParts.minute < 0 || outParts.minute > 59)
        return false;
    if (!ioText.Take(":"))
        return true;
    outParts.second = ioText.Number(2);
    if (outParts.second < 0 || outParts.second > 59)
        return false;
    if (ioText.Take("."))
        outParts.millisecond = ioText.Fraction();
    return true;
}

}

std::optional<DateTime> ParseDateTime(std::string_view inText)
{
    Reader text(Strings::Trim(inText));
    DateTimeParts parts;
    if (!readDate(text, parts))
        return std::nullopt;
    if (text.Take(" T") && !readTime(text, parts))
        return std::nullopt;
    if (!text.IsAtEnd())
        return std::nullopt;
    return parts.Join();
}

DateTime ReadDateTime(std::string_view inText)
{
    const std::optional<DateTime> time = ParseDateTime(inText);
    return time ? *time : throw std::invalid_argument(Format("\"{}\" is no date and time", inText));
}

DateTime ToDeviceTime(DateTime inTime, minutes inOffset)
{
    const auto sinceEpoch = inTime.time_since_epoch() - inOffset;
    const std::time_t whole = floor<seconds>(sinceEpoch).count();
    std::tm local {};
    localtime_r(&whole, &local);
    return DateTime(sinceEpoch + seconds(local.tm_gmtoff));
}

}
