#pragma once

#include "Tools/Pack/Asset.h"

namespace Pack {

// Plays the notes of an ABC file with a sound font, and packs the sound as Ogg Vorbis. Music (Sounds/BGM) loops: what
// rings on behind its last bar is heard over its first one. Everything else ends when it has faded.
void PlayMusic(Asset& ioAsset, const Cache& inCache);

// The same for a short phrase, of which there are thousands: one channel and half the rate, and what rings
// on after its seconds fades at once. Returns where it lies.
std::filesystem::path PlayPhrase(std::string_view inNotes, float inSeconds, const Cache& inCache);

}
