#include "Engine/Core/Strings.h"

namespace Engine {

namespace {
template<class T>
std::optional<T> toNumber(std::string_view inText)
{
    T value {};
    const auto [end, error] = std::from_chars(inText.data(), inText.data() + inText.size(), value);
    if (error != std::errc() || end != inText.data() + inText.size())
        return {};
    return value;
}
}

std::string_view Strings::Trim(std::string_view inText)
{
    const size_t begin = inText.find_first_not_of(" \t\r\n");
    if (begin == std::string_view::npos)
        return {};
    return inText.substr(begin, inText.find_last_not_of(" \t\r\n") - begin + 1);
}

std::vector<std::string_view> Strings::Split(std::string_view inText, char inSeparator)
{
    std::vector<std::string_view> parts;
    while (true) {
        const size_t end = inText.find(inSeparator);
        parts.push_back(inText.substr(0, end));
        if (end == std::string_view::npos)
            return parts;
        inText.remove_prefix(end + 1);
    }
}

std::vector<std::string_view> Strings::Words(std::string_view inText)
{
    std::vector<std::string_view> words;
    for (size_t begin = 0; (begin = inText.find_first_not_of(" \t\r\n", begin)) != std::string_view::npos;) {
        const size_t end = std::min(inText.find_first_of(" \t\r\n", begin), inText.size());
        words.push_back(inText.substr(begin, end - begin));
        begin = end;
    }
    return words;
}

std::string Strings::Replace(std::string_view inText, std::string_view inFrom, std::string_view inTo)
{
    std::string text;
    for (size_t at = inText.find(inFrom); at != std::string_view::npos; at = inText.find(inFrom)) {
        text.append(inText.substr(0, at)).append(inTo);
        inText.remove_prefix(at + inFrom.size());
    }
    return text.append(inText);
}

std::optional<float> Strings::ToFloat(std::string_view inText) { return toNumber<float>(inText); }
std::optional<int64_t> Strings::ToInteger(std::string_view inText) { return toNumber<int64_t>(inText); }

}
