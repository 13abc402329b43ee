/*
 * Turns reply records into JSON by walking their type descriptions, then lets paths change the
 * result and encrypts it on request. ToJson handles plain values itself and sends records and
 * containers to helpers, which call it again for their fields or elements. Patch works on the
 * finished JSON, so it can write what the record's types can't express. Encrypt has to come last,
 * since its result no longer has the reply's fields.
 */
#include "Server/Core/ReplyJson.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Data/Json.h"
#include "Scripts/Base/MorvekConf.h"

namespace LocalServer {

namespace {

// The screens that read a sword without its record know this flag by another key.
constexpr std::string_view USAGE_SCORE = "is_get_artifact_usage_score", OLD_USAGE_SCORE = "has_usage_score";

// The caller must have matched T to the type's kind, as the cast checks nothing.
template<class T>
const T& as(const void* inValue)
{
    return *static_cast<const T*>(inValue);
}

// Asked only for the fields of records, so an empty element of a list, or a null at the top, is
// still written as null.
bool isLeftOut(const Type& inType, const void* inValue)
{
    using enum Type::Kind;
    if (inType.kind == Json)
        return as<JsonValue>(inValue).IsNull();
    if (inType.kind != Optional || inType.container->count(inValue) > 0)
        return false;
    const Type::Kind held = inType.container->element->kind;
    return held == Record || held == List || held == Map;
}

JsonValue recordToJson(const RecordType& inType, const void* inRecord)
{
    JsonValue::Members members;
    members.reserve(inType.fields.size() + 1);
    for (const Field& field : inType.fields) {
        const void* const value = static_cast<const std::byte*>(inRecord) + field.offset;
        if (!isLeftOut(field.type(), value))
            members.emplace_back(field.name, ToJson(field.type(), value));
        // The value goes out under both keys, unless the record declares the old one itself, which
        // would give that key twice.
        if (field.name == USAGE_SCORE && !inType.Find(OLD_USAGE_SCORE))
            members.emplace_back(OLD_USAGE_SCORE, ToJson(field.type(), value));
    }
    return JsonValue(std::move(members));
}

JsonValue containerToJson(const Type& inType, const void* inContainer)
{
    const Type::Container& container = *inType.container;
    JsonValue::List elements;
    JsonValue::Members members;
    for (size_t i = 0; i < container.count(inContainer); ++i) {
        JsonValue element = ToJson(*container.element, container.at(const_cast<void*>(inContainer), i));
        // An optional counts as a container of at most one element and is written as that element,
        // without brackets.
        if (inType.kind == Type::Kind::Optional)
            return element;
        if (inType.kind == Type::Kind::Map)
            members.emplace_back(container.keyAt(inContainer, i), std::move(element));
        else
            elements.push_back(std::move(element));
    }
    if (inType.kind == Type::Kind::Optional)
        return {};
    return inType.kind == Type::Kind::Map ? JsonValue(std::move(members)) : JsonValue(std::move(elements));
}

}

JsonValue ToJson(const Type& inType, const void* inValue)
{
    switch (inType.kind) {
    case Type::Kind::Bool:
        return as<bool>(inValue);
    case Type::Kind::Int:
        return as<int>(inValue);
    case Type::Kind::Long:
        return as<int64_t>(inValue);
    case Type::Kind::ULong:
        return as<uint64_t>(inValue);
    case Type::Kind::Text:
        return as<std::string>(inValue);
    case Type::Kind::Json:
        return as<JsonValue>(inValue);
    case Type::Kind::Record:
        return recordToJson(inType.record(), inValue);
    case Type::Kind::List:
    case Type::Kind::Map:
    case Type::Kind::Optional:
        return containerToJson(inType, inValue);
    default: // enumerations of any size, and fractions with their shortest digits
        return JsonValue::Parse(Json::WriteFrom(inType, inValue, false));
    }
}

// Takes one step off the path and calls itself for the children that match: "slot.1.serial_id"
// goes to "slot", then to its second element, as lists count from 0, and sets serial_id there.
// Null children and plain values end the walk, so a path doesn't build missing objects on the way
// to its last step.
void Patch(JsonValue& ioJson, std::string_view inPath, const std::optional<JsonValue>& inValue)
{
    const size_t dot = inPath.find('.');
    const std::string_view step = inPath.substr(0, dot);
    if (dot == std::string_view::npos) {
        if (inValue)
            ioJson.Set(step, *inValue);
        else
            ioJson.Remove(step);
        return;
    }
    const auto follow = [&](std::string_view key, JsonValue& child) {
        if (!child.IsNull() && (step == "*" || step == key))
            Patch(child, inPath.substr(dot + 1), inValue);
    };
    if (ioJson.IsList()) {
        JsonValue::List elements = ioJson.Elements();
        for (size_t i = 0; i < elements.size(); ++i)
            follow(std::to_string(i), elements[i]);
        ioJson = JsonValue(std::move(elements));
    } else if (ioJson.IsObject()) {
        JsonValue::Members members = ioJson.Entries();
        for (auto& [key, child] : members)
            follow(key, child);
        ioJson = JsonValue(std::move(members));
    }
}

JsonValue Encrypt(const JsonValue& inReply)
{
    // Drawn anew for each reply, so that equal replies differ on the wire, and sent along because
    // decryption needs it. Its 16 bytes become 32 hex digits.
    const Bytes start = RandomBytes(Aes::BLOCK_SIZE);
    const Bytes data = Aes::Encrypt(Aes::Mode::Cbc, AsBytes(MorvekConf::BattleKey()), start, AsBytes(inReply.Write()));
    JsonValue reply;
    reply.Set("iv", ToHex(start));
    reply.Set("data", ToHex(data));
    return reply;
}

}
