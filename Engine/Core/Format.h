#pragma once

namespace Engine {

// One value for Format, whatever its type was.
class FormatValue {
public:
    FormatValue(bool inValue) : value(inValue) { }
    template<std::integral T>
    FormatValue(T inValue) : value(std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t>(inValue))
    {
    }
    FormatValue(float inValue) : value(inValue) { }
    FormatValue(double inValue) : value(inValue) { }
    template<class T>
        requires std::convertible_to<const T&, std::string_view>
    FormatValue(const T& inValue) : value(std::string_view(inValue))
    {
    }

    std::variant<bool, int64_t, uint64_t, float, double, std::string_view> value;
};

std::string FormatAll(std::string_view inPattern, std::span<const FormatValue> inValues);

// "{}" takes the next value, "{0}" the first one; "{:.2f}" and "{0:02}" tell how to write a number.
template<class... Values>
std::string Format(std::string_view inPattern, const Values&... inValues)
{
    return FormatAll(inPattern, std::array<FormatValue, sizeof...(Values)> {FormatValue(inValues)...});
}

}
