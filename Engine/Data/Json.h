#pragma once

#include "Engine/Core/Type.h"

namespace Engine {

class JsonValue;

// JSON to records and back. A record is any type with a RECORD line; a list or a map of records will do as well.
//     const auto reply = Json::Read<ForgeStartApi>(text);
// Keys are fields of the same name; what the text lacks keeps its default.
namespace Json {

void ReadInto(std::string_view inText, const Type& inType, void* outValue);
std::string WriteFrom(const Type& inType, const void* inValue, bool inIsIndented);

template<class T>
void Read(std::string_view inText, T& outRecord)
{
    ReadInto(inText, TypeOf<T>(), &outRecord);
}

template<class T>
T Read(std::string_view inText)
{
    T record;
    ReadInto(inText, TypeOf<T>(), &record);
    return record;
}

// The text's own keys with their values. Lists and objects among them come empty: for a first look at a long text.
JsonValue ReadTop(std::string_view inText);

template<class T>
std::string Write(const T& inRecord, bool inIsIndented = false)
{
    return WriteFrom(TypeOf<T>(), &inRecord, inIsIndented);
}

}

}
