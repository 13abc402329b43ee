/*
 * Reads and edits a JSON tree held in one variant. The readers take a value of the wrong kind as
 * nothing: they fall back to an empty container, an empty text, NOTHING or the caller's fallback,
 * which is what lets lookups be chained. Add and Set are strict: they turn a null into a list or
 * an object, and std::get throws std::bad_variant_access on any other mismatch. Lists and objects
 * are vectors, so a reference into them may not outlive the next change.
 */
#include "Engine/Data/JsonValue.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"

namespace Engine {

namespace {
// Handed out by reference for whatever is missing, so it has to live as long as the program. Being
// null, it gives itself again when indexed.
const JsonValue NOTHING;

// The whole text, or nothing: "12a" and "1.5" are no int, and neither is what the type can't hold.
template<class T>
std::optional<T> parsed(std::string_view inText)
{
    std::string_view text = Strings::Trim(inText);
    // One plus is dropped by hand, so "+7" reaches ToNumber as "7".
    if (text.starts_with('+'))
        text.remove_prefix(1);
    return ToNumber<T>(text);
}

template<class T>
std::optional<T> whole(const auto& inValue)
{
    // in_range compares by value whatever the sign: a stored -1 asked for as uint64_t gives
    // nothing instead of a huge number, and 3000000000 doesn't wrap round in an int.
    if (const auto* number = std::get_if<int64_t>(&inValue))
        return std::in_range<T>(*number) ? std::optional(T(*number)) : std::nullopt;
    if (const auto* number = std::get_if<uint64_t>(&inValue))
        return std::in_range<T>(*number) ? std::optional(T(*number)) : std::nullopt;
    // A double goes by way of its text: 3.0 becomes "3" and passes, while 2.5 stays "2.5" and is
    // refused rather than cut to 2.
    if (const auto* number = std::get_if<double>(&inValue))
        return parsed<T>(Format("{}", *number));
    if (const auto* text = std::get_if<std::string>(&inValue))
        return parsed<T>(*text);
    // Flags end here with the lists, objects and null, so true doesn't count as 1.
    return std::nullopt;
}
}

JsonValue::JsonValue() = default;
JsonValue::JsonValue(bool inValue) : m_value(inValue) { }
JsonValue::JsonValue(int inValue) : m_value(int64_t(inValue)) { }
JsonValue::JsonValue(int64_t inValue) : m_value(inValue) { }
JsonValue::JsonValue(uint64_t inValue) : m_value(inValue) { }
JsonValue::JsonValue(double inValue) : m_value(inValue) { }
JsonValue::JsonValue(std::string inValue) : m_value(std::move(inValue)) { }
JsonValue::JsonValue(std::string_view inValue) : m_value(std::string(inValue)) { }
// Without this overload a literal would become a bool, because the conversion from pointer to bool
// outranks one through a class. The pointer must not be null.
JsonValue::JsonValue(const char* inValue) : m_value(std::string(inValue)) { }
JsonValue::JsonValue(List inElements) : m_value(std::move(inElements)) { }
JsonValue::JsonValue(Members inMembers) : m_value(std::move(inMembers)) { }
JsonValue::JsonValue(const JsonValue&) = default;
// The source keeps its kind after a move: a moved-from list is still a list, not null.
JsonValue::JsonValue(JsonValue&&) noexcept = default;
JsonValue& JsonValue::operator=(const JsonValue&) = default;
JsonValue& JsonValue::operator=(JsonValue&&) noexcept = default;
JsonValue::~JsonValue() = default;

bool JsonValue::IsNull() const { return std::holds_alternative<std::monostate>(m_value); }
bool JsonValue::IsFlag() const { return std::holds_alternative<bool>(m_value); }
bool JsonValue::IsText() const { return std::holds_alternative<std::string>(m_value); }
bool JsonValue::IsList() const { return std::holds_alternative<List>(m_value); }
bool JsonValue::IsObject() const { return std::holds_alternative<Members>(m_value); }
bool JsonValue::IsNumber() const
{
    return std::holds_alternative<int64_t>(m_value) || std::holds_alternative<uint64_t>(m_value)
        || std::holds_alternative<double>(m_value);
}

bool JsonValue::Flag(bool inFallback) const
{
    // Only a real flag counts. The number 1 and the text "true" both give the fallback.
    const bool* flag = std::get_if<bool>(&m_value);
    return flag ? *flag : inFallback;
}

int JsonValue::Int(int inFallback) const { return whole<int>(m_value).value_or(inFallback); }
int64_t JsonValue::Long(int64_t inFallback) const { return whole<int64_t>(m_value).value_or(inFallback); }
uint64_t JsonValue::ULong(uint64_t inFallback) const { return whole<uint64_t>(m_value).value_or(inFallback); }
float JsonValue::Float(float inFallback) const { return float(Double(inFallback)); }
double JsonValue::Double(double inFallback) const
{
    if (const auto* number = std::get_if<int64_t>(&m_value))
        return double(*number);
    if (const auto* number = std::get_if<uint64_t>(&m_value))
        return double(*number);
    if (const auto* number = std::get_if<double>(&m_value))
        return *number;
    // Only a text can still hold a number here, such as "2.5".
    return parsed<double>(Text()).value_or(inFallback);
}

const std::string& JsonValue::Text() const
{
    // Static because a reference to it is returned.
    static const std::string s_empty;
    const std::string* text = std::get_if<std::string>(&m_value);
    return text ? *text : s_empty;
}

std::string JsonValue::ToText() const
{
    if (const bool* flag = std::get_if<bool>(&m_value))
        return *flag ? "true" : "false";
    if (const auto* number = std::get_if<int64_t>(&m_value))
        return Format("{}", *number);
    if (const auto* number = std::get_if<uint64_t>(&m_value))
        return std::to_string(*number);
    if (const auto* number = std::get_if<double>(&m_value))
        return Format("{}", *number);
    // Null ends here too, as an empty text. Write calls ToText for flags and finite numbers, but
    // not for lists or objects, so the two can't call each other forever.
    return IsList() || IsObject() ? Write() : Text();
}

size_t JsonValue::Count() const { return IsObject() ? Entries().size() : Elements().size(); }

const JsonValue& JsonValue::operator[](size_t inIndex) const
{
    const List& elements = Elements();
    // The int overload casts its index, so -1 arrives as a huge size_t and is caught here too.
    return inIndex < elements.size() ? elements[inIndex] : NOTHING;
}

const JsonValue& JsonValue::operator[](std::string_view inKey) const
{
    const Members& entries = Entries();
    const auto found = Find(entries, inKey, &Member::first);
    return found ? found->second : NOTHING;
}

// A member whose value is null is contained, though operator[] gives a null for it just as for a
// missing one. The name is qualified because this method would hide the free function.
bool JsonValue::Contains(std::string_view inKey) const { return Engine::Contains(Entries(), inKey, &Member::first); }

const JsonValue::List& JsonValue::Elements() const
{
    static const List s_none;
    const List* list = std::get_if<List>(&m_value);
    return list ? *list : s_none;
}

const JsonValue::Members& JsonValue::Entries() const
{
    static const Members s_none;
    const Members* members = std::get_if<Members>(&m_value);
    return members ? *members : s_none;
}

JsonValue& JsonValue::Add(JsonValue inValue)
{
    if (IsNull())
        m_value.emplace<List>();
    // The stored element is returned so that it can be filled in place; a later Add may move the
    // vector's storage and leave that reference dangling.
    return std::get<List>(m_value).emplace_back(std::move(inValue));
}

JsonValue& JsonValue::Set(std::string_view inKey, JsonValue inValue)
{
    if (IsNull())
        m_value.emplace<Members>();
    Members& members = std::get<Members>(m_value);
    const auto found = Find(members, inKey, &Member::first);
    // A new key goes to the end and a known one keeps its place, so members stay in the order in
    // which they were first set.
    if (!found)
        return members.emplace_back(std::string(inKey), std::move(inValue)).second;
    return found->second = std::move(inValue);
}

void JsonValue::Remove(std::string_view inKey)
{
    // Unlike Set, this does nothing to a value that is no object. It removes each member with the
    // key, as a Members vector passed to the constructor may hold duplicates.
    if (Members* members = std::get_if<Members>(&m_value))
        std::erase_if(*members, [&](const Member& member) { return member.first == inKey; });
}

}
