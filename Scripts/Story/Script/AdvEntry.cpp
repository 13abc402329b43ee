/*
 * Gives typed access to one JSON object of a script. Value is the strict way in and throws on a
 * missing key, while the forms with a default or an optional test for the key first. Whatever is
 * present but has the wrong form throws as well, with the offending value in the message. Entries
 * and Entry also leave out what is limited to other scenes.
 */
#include "Scripts/Story/Script/AdvEntry.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

[[noreturn]] void throwUnreadable(const JsonValue& inValue, std::string_view inForm)
{
    throw AdvScriptError(Format("ADV JSON: {} is no {}.", inValue.Write(), inForm));
}

}

const JsonValue& AdvEntry::Value(std::string_view inKey) const
{
    if (!Has(inKey))
        throw AdvScriptError(Format("ADV JSON: \"{}\" is missing.", inKey));
    return (*m_json)[inKey];
}

std::string AdvEntry::TextOr(std::string_view inKey, std::string_view inDefault) const
{
    return Has(inKey) ? Text(inKey) : std::string(inDefault);
}

// Null counts as -1. Other values are read through their text and must fit an int: 3000000000
// throws instead of being cut off.
int AdvEntry::ToInteger(const JsonValue& inValue)
{
    if (inValue.IsNull())
        return -1;
    const auto number = Strings::ToInteger(inValue.ToText());
    if (!number || !std::in_range<int>(*number))
        throwUnreadable(inValue, "integer");
    return int(*number);
}

float AdvEntry::Number(std::string_view inKey) const
{
    const std::optional<float> number = Strings::ToFloat(Text(inKey));
    // Infinity and NaN are refused too, so callers can calculate with the result.
    if (!number || !std::isfinite(*number))
        throwUnreadable(Value(inKey), "number");
    return *number;
}

std::optional<float> AdvEntry::NumberIfAny(std::string_view inKey) const
{
    // Only a missing key gives nothing; an unreadable number still throws.
    return Has(inKey) ? std::optional(Number(inKey)) : std::nullopt;
}

bool AdvEntry::Flag(std::string_view inKey) const
{
    // Case doesn't matter, but "1" or "yes" throws.
    const std::string text = StringExtensions::ToLower(Text(inKey));
    if (text != "true" && text != "false")
        throwUnreadable(Value(inKey), "flag");
    return text == "true";
}

const JsonValue::List& AdvEntry::List(std::string_view inKey) const
{
    const JsonValue& value = Value(inKey);
    if (!value.IsList())
        throwUnreadable(value, "list");
    return value.Elements();
}

// Scripts know the thirty curves from "in_sine" to "in_out_bounce", written with "_".
std::optional<Ease> AdvEntry::GetEaseType() const
{
    std::string name = TextOr("ease_type", "");
    // A name without "_", such as "linear", gives no curve, and one already written with "-" is
    // refused. "in_out_bounce" is looked up as "in-out-bounce".
    if (!name.contains('_') || name.contains('-'))
        return {};
    std::ranges::replace(name, '_', '-');
    return EnumValue<Ease>(name);
}

bool AdvEntry::IsForCurrentScene() const
{
    // Without "limited" an entry holds in every scene; with an empty list it holds in none.
    return !Has("limited") || std::ranges::any_of(List("limited"), [](const JsonValue& name) {
        return name.ToText() == MorvekSceneManager::Instance()->CurrentSceneName;
    });
}

std::vector<AdvEntry> AdvEntry::Entries(std::string_view inKey) const
{
    std::vector<AdvEntry> entries;
    // A missing key gives an empty result, but a value that is no list throws. The script's order
    // is kept.
    if (Has(inKey))
        std::ranges::copy_if(List(inKey), std::back_inserter(entries),
                             [](AdvEntry entry) { return entry.IsForCurrentScene(); });
    return entries;
}

std::optional<AdvEntry> AdvEntry::Entry(std::string_view inKey) const
{
    // The caller can't tell a missing entry from one limited to another scene: both give nothing.
    if (!Has(inKey) || !AdvEntry(Value(inKey)).IsForCurrentScene())
        return {};
    return AdvEntry(Value(inKey));
}

}
