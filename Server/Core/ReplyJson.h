#pragma once

#include "Engine/Data/JsonValue.h"
#include "Server/Core/Common.h"

namespace LocalServer {

JsonValue ToJson(const Type& inType, const void* inValue);

// A reply record as the wire wants it. Of what is empty, a number or a text (std::optional<int>) is written as null;
// a record, a list or a map (Maybe<RGuide>) and a JsonValue are left out, key and all.
template<class T>
JsonValue ToJson(const T& inValue)
{
    return ToJson(TypeOf<T>(), &inValue);
}

// Sets what a path such as "party.*.slot.1.serial_id" leads to, or without a value removes it. "*" stands for every
// member or element.
void Patch(JsonValue& ioJson, std::string_view inPath, const std::optional<JsonValue>& inValue);

// For the game's eyes only: the text comes as the fields "iv" and "data".
JsonValue Encrypt(const JsonValue& inReply);

}
