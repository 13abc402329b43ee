#pragma once

#include "Engine/Data/JsonValue.h"

namespace LocalServer {

// Some replies are for the game's eyes only: their text comes as the fields "iv" and "data".
Engine::JsonValue Enciphered(const Engine::JsonValue& inReply);

}
