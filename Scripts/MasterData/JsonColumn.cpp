/*
 * Tells a list from an object by the first character after spaces and tabs; blank text throws too.
 */
#include "Scripts/MasterData/JsonColumn.h"

#include "Engine/Data/JsonValue.h"

namespace Morvek {

void JsonColumn::CheckBegin(std::string_view inText, bool inIsList)
{
    const size_t begin = inText.find_first_not_of(" \t");
    if (begin == std::string_view::npos || inText[begin] != (inIsList ? '[' : '{'))
        throw JsonException(Format("\"{}\" is no JSON {}", inText, inIsList ? "list" : "object"));
}

}
