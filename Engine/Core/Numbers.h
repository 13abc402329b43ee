#pragma once

namespace Engine {

// The number that a text begins with, which goes from it; none when there is none that its type can hold. The decimal
// point is "." whatever the system's language is.
template<class T>
std::optional<T> TakeNumber(std::string_view& ioText)
{
    T number {};
    const auto [end, error] = std::from_chars(ioText.data(), ioText.data() + ioText.size(), number);
    if (error != std::errc())
        return {};
    ioText.remove_prefix(size_t(end - ioText.data()));
    return number;
}

// The whole text must be the number.
template<class T>
std::optional<T> ToNumber(std::string_view inText)
{
    const std::optional<T> number = TakeNumber<T>(inText);
    return inText.empty() ? number : std::nullopt;
}

}
