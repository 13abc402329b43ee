/*
 * Reads the names out of an enumeration's text once and keeps them until the program ends, so that
 * later calls get the same list.
 */
#include "Engine/Core/Enum.h"

#include "Engine/Core/Strings.h"

namespace Engine {

namespace {

// "... [E = Engine::Fit, VALUES = <Engine::Fit::None, Engine::Fit::Least, (Engine::Fit)2>]", or the words alone.
std::vector<std::string_view> namesIn(std::string_view inText)
{
    if (const size_t values = inText.rfind("= <"); values != std::string_view::npos)
        inText = inText.substr(values + 3, inText.rfind('>') - values - 3);
    std::vector<std::string_view> names;
    for (const std::string_view value : Strings::Split(inText, ',')) {
        // "Engine::Fit::Least" gives "Least"; "(Engine::Fit)2" gives "Fit)2", whose bracket shows
        // a value without a name. It stays as an empty entry, so that places still match values.
        const std::string_view name = Strings::Trim(value.substr(value.rfind(':') + 1));
        names.push_back(name.contains(')') ? std::string_view() : name);
    }
    while (!names.empty() && names.back().empty())
        names.pop_back();
    return names;
}

}

std::span<const std::string_view> EnumNames(const char* inEnumText)
{
    static std::mutex s_mutex; // any thread may ask
    static std::unordered_map<const char*, std::vector<std::string_view>> s_names;
    const std::lock_guard lock(s_mutex);
    // The key is the pointer, not the words. Growing the map doesn't move its entries, so spans
    // outlast the lock.
    const auto [known, isNew] = s_names.try_emplace(inEnumText);
    if (isNew)
        known->second = namesIn(inEnumText);
    return known->second;
}

}
