#pragma once

// What the values of an enumeration are called: the compiler knows, and says it in the name of a function.
namespace Engine {

namespace EnumSpelling {

template<class E, E... VALUES>
constexpr const char* spell()
{
    return __PRETTY_FUNCTION__;
}
template<class E, size_t... VALUES>
constexpr const char* spellAll(std::index_sequence<VALUES...>)
{
    return spell<E, E(VALUES)...>();
}

}

// The names of the values 0 to 63 in one text, which is read when somebody first asks for them. Reading it while
// compiling takes 35 ms for each enumeration in each file that has a field of it, and a std::string_view of it would
// count its letters there. An enumeration whose words are others specialises it: "linear, in-sine, out-sine".
template<class E>
inline constexpr const char* ENUM_TEXT = EnumSpelling::spellAll<E>(std::make_index_sequence<64>());

std::span<const std::string_view> EnumNames(const char* inEnumText);

// By value; a value that the enumeration doesn't have has an empty one.
template<class E>
std::span<const std::string_view> EnumNames()
{
    return EnumNames(ENUM_TEXT<E>);
}
template<class E>
std::string_view EnumName(E inValue)
{
    const auto names = EnumNames<E>();
    return size_t(inValue) < names.size() ? names[size_t(inValue)] : std::string_view();
}
template<class E>
std::optional<E> EnumValue(std::string_view inName)
{
    const auto names = EnumNames<E>();
    const auto found = std::ranges::find(names, inName);
    return found == names.end() || inName.empty() ? std::nullopt : std::optional(E(found - names.begin()));
}

}
