/*
 * Unpacks each value's variant into fmt's run-time list of arguments.
 */
#include "Engine/Core/Format.h"

#include <fmt/args.h>

namespace Engine {

std::string FormatAll(std::string_view inPattern, std::span<const FormatValue> inValues)
{
    fmt::dynamic_format_arg_store<fmt::format_context> store;
    for (const FormatValue& value : inValues)
        std::visit([&store](const auto& plain) { store.push_back(plain); }, value.value);
    // A pattern that doesn't fit its values throws fmt::format_error here.
    return fmt::vformat(fmt::string_view(inPattern.data(), inPattern.size()), store);
}

}
