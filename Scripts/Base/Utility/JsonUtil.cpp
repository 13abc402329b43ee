#include "Scripts/Base/Utility/JsonUtil.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Core/Strings.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

namespace {

template<class T>
T parse(const JsonValue& inValue)
{
    const std::string text = inValue.ToText();
    std::string_view digits = Strings::Trim(text);
    if (digits.starts_with('+'))
        digits.remove_prefix(1);
    const std::optional<T> number = ToNumber<T>(digits);
    if (!number)
        throw std::invalid_argument(Format("\"{}\" is not such a number", text));
    return *number;
}

}

int JsonUtil::toInt(const JsonValue& inValue) { return inValue.IsNull() ? -1 : parse<int>(inValue); }
uint32_t JsonUtil::toUInt(const JsonValue& inValue) { return inValue.IsNull() ? 0 : parse<uint32_t>(inValue); }
int64_t JsonUtil::toLong(const JsonValue& inValue) { return inValue.IsNull() ? 0 : parse<int64_t>(inValue); }
uint64_t JsonUtil::toULong(const JsonValue& inValue) { return inValue.IsNull() ? 0 : parse<uint64_t>(inValue); }
float JsonUtil::toFloat(const JsonValue& inValue) { return parse<float>(inValue); }

bool JsonUtil::toBool(const JsonValue& inValue)
{
    const std::string text = StringExtensions::ToLower(inValue.ToText());
    const std::string_view flag = Strings::Trim(text);
    if (flag != "true" && flag != "false")
        throw std::invalid_argument(Format("\"{}\" is no flag", text));
    return flag == "true";
}

bool JsonUtil::isExistsMember(const JsonValue& inValue) { return inValue.Count() > 0; }

OrderedMap<std::string, JsonValue> JsonUtil::ToDictionary(const JsonValue& inValue)
{
    OrderedMap<std::string, JsonValue> members;
    for (const auto& [key, value] : inValue.Entries())
        members[key] = value;
    return members;
}

JsonValue::List JsonUtil::ToArray(const JsonValue& inValue) { return inValue.Elements(); }

std::vector<JsonUtil::Numbered> JsonUtil::ToNumbered(const JsonValue& inValue)
{
    std::vector<Numbered> entries;
    for (const JsonValue& element : inValue.Elements())
        entries.emplace_back(int(entries.size()) + 1, element);
    for (const auto& [key, member] : inValue.Entries())
        entries.emplace_back(parse<int>(key), member);
    return entries;
}

std::string JsonUtil::ToLintJson(std::string_view inText) { return JsonValue::Parse(inText).Write(true); }

}
