#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"

#include <simdjson.h>

namespace Engine {

namespace {
using simdjson::dom::element;
using simdjson::dom::element_type;

// simdjson counts no further: the elements beyond would find no room.
constexpr size_t MOST_ELEMENTS = 0xFFFFFF - 1;
// Two letters of a text can ask for a whole record. All that one text asks for must fit in here.
constexpr size_t MOST_MEMORY = 256 << 20;
thread_local size_t s_memoryLeft;

// To be asked before so many elements are made; returns their number.
size_t claim(size_t inCount, size_t inElementSize)
{
    if (inCount > MOST_ELEMENTS || inCount > s_memoryLeft / inElementSize)
        throw JsonException("The text asks for too much memory");
    s_memoryLeft -= inCount * inElementSize;
    return inCount;
}

element parse(std::string_view inText)
{
    s_memoryLeft = MOST_MEMORY;
    // One parser a thread: its memory is used again, and what it returned last is dropped by the next text.
    thread_local simdjson::dom::parser s_parser;
    element root;
    if (const simdjson::error_code error = s_parser.parse(inText.data(), inText.size()).get(root))
        throw JsonException(Format("The text is no JSON: {}", simdjson::error_message(error)));
    return root;
}

constexpr int WHOLE = std::numeric_limits<int>::max();

// So many levels of it; what is deeper is left out.
JsonValue toTree(element inElement, int inLevels = WHOLE)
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
        if (inLevels == 0)
            return JsonValue(JsonValue::List());
        const simdjson::dom::array array(inElement);
        JsonValue::List list;
        list.reserve(claim(array.size(), sizeof(JsonValue)));
        for (const element item : array)
            list.push_back(toTree(item, inLevels - 1));
        return JsonValue(std::move(list));
    }
    case element_type::OBJECT: {
        if (inLevels == 0)
            return JsonValue(JsonValue::Members());
        const simdjson::dom::object object(inElement);
        JsonValue::Members members;
        members.reserve(claim(object.size(), sizeof(JsonValue::Member)));
        for (const auto& [key, value] : object)
            members.emplace_back(std::string(key), toTree(value, inLevels - 1));
        return JsonValue(std::move(members));
    }
    default:
        return {};
    }
}

void readValue(element inElement, const Type& inType, void* outValue);

template<class T>
void set(void* outValue, T inValue)
{
    *static_cast<T*>(outValue) = std::move(inValue);
}

bool isScalar(element inElement) { return !inElement.is_null() && !inElement.is_array() && !inElement.is_object(); }

// The server writes numbers as texts at times.
template<class T>
void readWhole(element inElement, void* outValue, T (JsonValue::*inConversion)(T) const)
{
    int64_t number = 0;
    if (inElement.get(number) == simdjson::SUCCESS && std::in_range<T>(number))
        set(outValue, T(number));
    else if (isScalar(inElement))
        set(outValue, (toTree(inElement).*inConversion)(0));
}

// Fractions come as numbers only; a text doesn't fit.
template<class T>
void readFraction(element inElement, void* outValue)
{
    double number = 0;
    if (inElement.get(number) == simdjson::SUCCESS)
        set(outValue, T(number));
}

void readText(element inElement, void* outValue)
{
    std::string_view text;
    if (inElement.get(text) == simdjson::SUCCESS)
        static_cast<std::string*>(outValue)->assign(text);
    else if (isScalar(inElement))
        set(outValue, toTree(inElement).ToText());
}

void readEnum(element inElement, size_t inSize, void* outValue)
{
    if (!isScalar(inElement))
        return;
    const int64_t number = toTree(inElement).Long();
    std::memcpy(outValue, &number, inSize);
}

void readRecord(element inElement, const RecordType& inType, void* outRecord)
{
    simdjson::dom::object object;
    if (inElement.get(object) != simdjson::SUCCESS)
        return;
    // Replies mostly list their keys in the order of the fields: look behind the last one first.
    const Field* const end = inType.fields.data() + inType.fields.size();
    const Field* next = inType.fields.data();
    for (const auto& [key, value] : object) {
        const Field* field = next != end && next->name == key ? next : inType.Find(key);
        if (!field)
            continue;
        next = field + 1;
        readValue(value, field->type(), static_cast<std::byte*>(outRecord) + field->offset);
    }
}

void warnOfElement(const char* inGiven, const char* inWanted)
{
    Log::Warning(Format("Type Not Match: {} should be change type to {}", inGiven, inWanted));
}

// Lists of numbers and of texts take each other's elements, with a warning. Other misfits stay at their default.
void readElement(element inElement, const Type& inType, void* outValue)
{
    if (inType.kind == Type::Kind::Int && !inElement.is_int64()) {
        if (!inElement.is_string())
            return;
        warnOfElement("string", "int");
    } else if (inType.kind == Type::Kind::Text && !inElement.is_string()) {
        if (!inElement.is_number())
            return;
        warnOfElement("number", "string");
    }
    readValue(inElement, inType, outValue);
}

void readList(element inElement, const Type& inType, void* outList)
{
    simdjson::dom::array array;
    if (inElement.get(array) != simdjson::SUCCESS)
        return;
    inType.container->reset(outList, claim(array.size(), inType.container->element->size));
    size_t index = 0;
    for (const element item : array)
        readElement(item, *inType.container->element, inType.container->at(outList, index++));
}

void readMap(element inElement, const Type& inType, void* outMap)
{
    simdjson::dom::object object;
    if (inElement.get(object) != simdjson::SUCCESS)
        return;
    inType.container->reset(outMap, claim(object.size(), sizeof(std::string) + inType.container->element->size));
    size_t index = 0;
    for (const auto& [key, value] : object) {
        if (!inType.container->setKey(outMap, index, key))
            throw JsonException(Format("The key \"{}\" of a map from numbers is none", key));
        readValue(value, *inType.container->element, inType.container->at(outMap, index++));
    }
}

bool canBe(Type::Kind inKind, element inElement)
{
    switch (inKind) {
    case Type::Kind::Record:
        return inElement.is_object();
    case Type::Kind::List:
        return inElement.is_array();
    case Type::Kind::Map:
        return inElement.is_object() || inElement.is_array(); // the server writes an empty map as a list
    default:
        return isScalar(inElement);
    }
}

// A present value makes a present part, even when it converts to nothing more than a default.
void readOptional(element inElement, const Type& inType, void* outOptional)
{
    const Type& type = *inType.container->element;
    if (!canBe(type.kind, inElement))
        return;
    inType.container->reset(outOptional, claim(1, type.size));
    readValue(inElement, type, inType.container->at(outOptional, 0));
}

// What doesn't fit leaves the field as it is.
void readValue(element inElement, const Type& inType, void* outValue)
{
    switch (inType.kind) {
    case Type::Kind::Bool:
        if (inElement.is_bool())
            set(outValue, bool(inElement));
        return;
    case Type::Kind::Int:
        return readWhole(inElement, outValue, &JsonValue::Int);
    case Type::Kind::Long:
        return readWhole(inElement, outValue, &JsonValue::Long);
    case Type::Kind::ULong:
        return readWhole(inElement, outValue, &JsonValue::ULong);
    case Type::Kind::Float:
        return readFraction<float>(inElement, outValue);
    case Type::Kind::Double:
        return readFraction<double>(inElement, outValue);
    case Type::Kind::Text:
        return readText(inElement, outValue);
    case Type::Kind::Enum:
        return readEnum(inElement, inType.size, outValue);
    case Type::Kind::Record:
        return readRecord(inElement, inType.record(), outValue);
    case Type::Kind::List:
        return readList(inElement, inType, outValue);
    case Type::Kind::Map:
        return readMap(inElement, inType, outValue);
    case Type::Kind::Optional:
        return readOptional(inElement, inType, outValue);
    case Type::Kind::Json:
        return set(outValue, toTree(inElement));
    default:
        throw std::logic_error("A field of this type can't be read from JSON");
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

void JsonValue::readInto(const Type& inType, void* outValue) const { Json::ReadInto(Write(), inType, outValue); }

JsonValue Json::ReadTop(std::string_view inText) { return toTree(parse(inText), 1); }

void Json::ReadInto(std::string_view inText, const Type& inType, void* outValue)
{
    const element root = parse(inText);
    if (inType.kind == Type::Kind::Record && !root.is_object())
        throw JsonException("The text holds no record");
    readValue(root, inType, outValue);
}

}
