#pragma once

#include "Engine/Data/Json.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Columns that hold JSON. They are read anew whenever somebody asks, into a record of the asker's own.
namespace JsonColumn {

// Throws a JsonException unless the text begins a list, or an object.
void CheckBegin(std::string_view inText, bool inIsList);

template<class T>
T Read(std::string_view inText)
{
    CheckBegin(inText, TypeOf<T>().kind == Type::Kind::List);
    return Json::Read<T>(inText);
}

}

}
