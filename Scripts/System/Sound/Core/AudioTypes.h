#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class AudioCategoryType { Bgm, Se, Voice };

// The part of its category's mixer that a sound flows through.
enum class AudioCategoryBusType { Master, Bus1, Bus2, Bus3, Bus4, Bus5, Bus6, Bus7, Bus8 };

// Which lines of the sounds' log are written.
enum class SoundManagerLogLevelType { Basic, Detail };

}
