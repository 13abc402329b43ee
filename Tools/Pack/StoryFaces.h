#pragma once

#include "Engine/Data/JsonValue.h"

namespace Pack {

// In a story a warrior makes a face to what he says: the line's own "face", or else that of the voice before it, which
// he keeps until his next voice. A script can't change a figure's picture, so each face that is used becomes a figure
// of its own, and takes the place of the one before.
Engine::JsonValue WithFaces(const Engine::JsonValue& inScript);

// Whom the script shows with which of these poses, by his id.
std::set<std::pair<int, std::string_view>> FacesIn(const Engine::JsonValue& inScript);

}
