#pragma once

#include "Engine/Data/JsonValue.h"

namespace Pack {

// A text column that the game reads as JSON, and what it makes of it.
struct JsonColumn {
    std::string_view place; // "EventMaster.Item"
    const Engine::Type& (*type)();
    int form = 0;    // of Form
    int rowType = 0; // only in rows of this Type

    enum Form {
        MAY_BE_EMPTY = 1,
        IN_PIECES = 2, // with ";" for each ",", and without the brackets around the list
    };

    // Stricter than the game, which passes over what it doesn't know: a misspelt key or a value of another kind is a
    // JsonException too.
    Engine::JsonValue Read(std::string_view inText) const;
};

std::vector<JsonColumn> JsonColumns();

}
