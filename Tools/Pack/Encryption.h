#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// The key of the encrypted bundles: made at the first packing, kept beside the static files, and handed to each game
// by the server at login.
std::string AssetKey(const Workplace& inPlace);

// As the game decrypts a file of this name.
void Encrypt(Engine::Bytes& ioBytes, std::string_view inKey, std::string_view inFileName);

}
