#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"

#include <simdjson.h>

namespace Engine {

namespace {
using simdjson::dom::element;
using simdjson::dom::element_type;

element parse(std::string_view inText)
{
    // One parser a thread: its memory is used again, and what it returned last is dropped by the next text.
    thread_local simdjson::dom::parser s_parser;
    element root;
    if (const simdjson::error_code error = s_parser.parse(inText.data(), inText.size()).get(root))
        throw JsonException(Format("The text is no JSON: {}", simdjson::error_message(error)));
    return root;
}

JsonValue toTree(element inElement)
{
    switch (inElement.type()) {
    case element_type::BOOL:
        return bool(inElement);
    case element_type::INT64:
        return int64_t(inElement);
    case element_type::UINT64:
        return uint64_t(inElement);
    case element_type::DOUBLE:
        return double(inElement);
    case element_type::STRING:
        return std::string_view(inElement);
    case element_type::ARRAY: {
        JsonValue::List list;
        for (const element item : simdjson::dom::array(inElement))
            list.push_back(toTree(item));
        return JsonValue(std::move(list));
    }
    case element_type::OBJECT: {
        JsonValue::Members members;
        for (const auto& [key, value] : simdjson::dom::object(inElement))
            members.emplace_back(std::string(key), toTree(value));
        return JsonValue(std::move(members));
    }
    case element_type::NULL_VALUE:
        break;
    }
    return {};
}

bool isNumber(element inElement) { return inElement.is_int64() || inElement.is_uint64() || inElement.is_double(); }

// Whether a value of this JSON type becomes such a field at all. Numbers and texts take any scalar, since the
// server writes numbers as texts at times; what fits nothing is passed over.
bool isAccepted(element inElement, Type::Kind inKind)
{
    switch (inKind) {
    case Type::Kind::Bool:
        return inElement.is_bool();
    case Type::Kind::Int:
    case Type::Kind::Long:
    case Type::Kind::ULong:
    case Type::Kind::Text:
        return !inElement.is_array() && !inElement.is_object();
    case Type::Kind::Float:
    case Type::Kind::Double:
    case Type::Kind::Enum:
        return isNumber(inElement);
    case Type::Kind::Record:
    case Type::Kind::Map:
        return inElement.is_object();
    case Type::Kind::List:
        return inElement.is_array();
    case Type::Kind::Optional:
    case Type::Kind::Json:
        return true;
    default:
        throw std::logic_error("A field of this type can't be read from JSON");
    }
}

void readValue(element inElement, const Type& inType, void* outValue);

template<class T>
void set(void* outValue, T inValue)
{
    *static_cast<T*>(outValue) = std::move(inValue);
}

void readEnum(element inElement, size_t inSize, void* outValue)
{
    const int64_t number = toTree(inElement).Long();
    std::memcpy(outValue, &number, inSize);
}

void readRecord(simdjson::dom::object inObject, const RecordType& inType, void* outRecord)
{
    // Replies mostly list their keys in the order of the fields: look behind the last one first.
    size_t next = 0;
    for (const auto& [key, value] : inObject) {
        const Field* field =
            next < inType.fields.size() && inType.fields[next].name == key ? &inType.fields[next] : inType.Find(key);
        if (!field)
            continue;
        if (!inType.fields.empty() && field >= &inType.fields.front() && field <= &inType.fields.back())
            next = size_t(field - inType.fields.data()) + 1;
        readValue(value, field->type(), static_cast<std::byte*>(outRecord) + field->offset);
    }
}

void warnOfElement(element inElement, Type::Kind inKind)
{
    const bool isText = inKind == Type::Kind::Text;
    if (inElement.is_null() || (isText ? inElement.is_string() : inElement.is_int64()))
        return;
    const char* given = inElement.is_string() ? "string" : inElement.is_bool() ? "bool" : "number";
    Log::Warning(Format("Type Not Match: {} should be change type to {}", given, isText ? "string" : "int"));
}

void readList(simdjson::dom::array inArray, const Type& inType, void* outList)
{
    inType.clear(outList);
    const Type& type = *inType.element;
    for (const element item : inArray) {
        if (type.kind == Type::Kind::Int || type.kind == Type::Kind::Text)
            warnOfElement(item, type.kind);
        readValue(item, type, inType.grow(outList, {}));
    }
}

void readMap(simdjson::dom::object inObject, const Type& inType, void* outMap)
{
    inType.clear(outMap);
    for (const auto& [key, value] : inObject) {
        void* entry = inType.grow(outMap, key);
        if (!entry)
            throw JsonException(Format("The key \"{}\" of a map from numbers is none", key));
        readValue(value, *inType.element, entry);
    }
}

void readValue(element inElement, const Type& inType, void* outValue)
{
    if (inType.kind == Type::Kind::Json)
        return set(outValue, toTree(inElement));
    if (inElement.is_null() || !isAccepted(inElement, inType.kind))
        return;
    switch (inType.kind) {
    case Type::Kind::Bool:
        return set(outValue, bool(inElement));
    case Type::Kind::Int:
        return set(outValue, toTree(inElement).Int());
    case Type::Kind::Long:
        return set(outValue, toTree(inElement).Long());
    case Type::Kind::ULong:
        return set(outValue, toTree(inElement).ULong());
    case Type::Kind::Float:
        return set(outValue, float(double(inElement)));
    case Type::Kind::Double:
        return set(outValue, double(inElement));
    case Type::Kind::Text:
        return set(outValue, toTree(inElement).ToText());
    case Type::Kind::Enum:
        return readEnum(inElement, inType.size, outValue);
    case Type::Kind::Record:
        return readRecord(inElement, *inType.record, outValue);
    case Type::Kind::List:
        return readList(inElement, inType, outValue);
    case Type::Kind::Map:
        return readMap(inElement, inType, outValue);
    case Type::Kind::Optional:
        if (isAccepted(inElement, inType.element->kind))
            readValue(inElement, *inType.element, inType.grow(outValue, {}));
        return;
    default:
        return;
    }
}
}

JsonValue JsonValue::Parse(std::string_view inText) { return toTree(parse(inText)); }

std::optional<JsonValue> JsonValue::TryParse(std::string_view inText)
{
    try {
        return Parse(inText);
    } catch (const JsonException&) {
        return std::nullopt;
    }
}

void Json::ReadInto(std::string_view inText, const Type& inType, void* outValue)
{
    readValue(parse(inText), inType, outValue);
}

}
