#pragma once

#include "Tools/Pack/Asset.h"

namespace Pack {

// Plays the notes of an ABC file with a sound font, and packs the sound as Ogg Vorbis. Music (Sounds/BGM) loops: what
// rings on behind its last bar is heard over its first one. Everything else ends when it has faded.
void PlayMusic(Asset& ioAsset, const Cache& inCache);

}
